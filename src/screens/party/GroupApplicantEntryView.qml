import QtQuick
import Game.party
import Game.ui

GRow {
    required property GroupApplicantEntry viewModel

    widget: viewModel.button
    icon.name: "three-friends"
    rightPadding: 44

    GIcon { anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter } name: "chevron-right"; color: Theme.muted }
}
