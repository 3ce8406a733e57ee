import QtQuick
import Game.debug
import Game.ui

GList {
    required property DebugSkillsPanel viewModel

    model: viewModel.skills
}
