import QtQuick
import Game.settings
import Game.ui

SettingsPage {
    id: view
    required property SettingsPopupPopupsTab screen

    GText { width: parent.width; text: qsTr("what_opens_by_itself"); font: Theme.bold; textColor: Theme.muted }
    GToggle { widget: view.screen.bossLootPopup; text: qsTr("loot_after_a_boss") }
    GToggle { widget: view.screen.clanBossLootPopup; text: qsTr("loot_after_a_clan_boss") }
}
