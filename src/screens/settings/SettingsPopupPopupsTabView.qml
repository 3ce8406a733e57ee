import QtQuick
import Game.settings
import Game.ui

SettingsPage {
    id: view
    required property SettingsPopupPopupsTab viewModel

    GText { width: parent.width; text: qsTr("what_opens_by_itself"); font: Theme.bold; textColor: Theme.muted }
    GToggle { widget: view.viewModel.bossLootPopup; text: qsTr("loot_after_a_boss") }
    GToggle { widget: view.viewModel.clanBossLootPopup; text: qsTr("loot_after_a_clan_boss") }
}
