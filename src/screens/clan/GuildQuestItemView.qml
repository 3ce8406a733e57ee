import QtQuick
import Game.clan
import Game.ui

GRow {
    id: view
    required property GuildQuestItem screen

    widget: screen.button
    value: screen.amount.text
    note: screen.completed.visible ? qsTr("clan_quest_finished") : screen.clickHint.text
}
