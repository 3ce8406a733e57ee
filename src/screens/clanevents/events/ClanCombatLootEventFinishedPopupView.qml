pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

GPopup {
    id: view
    required property ClanCombatLootEventFinishedPopup screen

    popup: screen
    title: screen.title
    frameWidth: 520

    Column {
        id: column

        Repeater { model: view.screen.players; RowLayer { width: column.width } }
        GText { width: parent.width; visible: view.screen.noRewards.visible; text: qsTr("minigame_no_rewards"); wrapMode: Text.Wrap }
    }
}
