import QtQuick
import Game.clan
import Game.ui

GRow {
    id: view
    required property GuildQuestItem viewModel

    widget: viewModel.button
    value: viewModel.amount.text
    note: viewModel.completed.visible ? qsTr("clan_quest_finished") : viewModel.clickHint.text
}
