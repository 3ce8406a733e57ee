pragma ComponentBehavior: Bound
import QtQuick
import Game.debug
import Game.ui

GScroll {
    id: view
    required property DebugAccountPanel viewModel

    component Stats: Column {
        id: stats
        required property string caption
        property alias rows: rows.model

        GText { text: stats.caption; font: Theme.largeBold }
        Repeater {
            id: rows
            RowLayer { width: stats.width }
        }
    }

    Column {
        id: content
        readonly property int half: (view.availableWidth - spacing) / 2
        spacing: Theme.groupGap

        Flow {
            width: view.availableWidth
            spacing: Theme.gap

            GField { widget: view.viewModel.offlineHours; width: 120; placeholderText: qsTr("debug_hours") }
            GButton { widget: view.viewModel.simulateOfflineProgress; text: qsTr("debug_simulate") }
            GButton { widget: view.viewModel.resetLanguage; text: qsTr("debug_reset_language") }
            GButton { widget: view.viewModel.resetDeviceIds; text: qsTr("debug_reset_devices") }
            GButton { widget: view.viewModel.resetClanBossModifiers; text: qsTr("debug_reset_modifiers") }
            GButton { widget: view.viewModel.resetPreferences; text: qsTr("debug_reset_preferences"); kind: "danger" }
        }
        Row {
            spacing: content.spacing

            Stats { width: content.half; caption: qsTr("debug_player_stats"); rows: view.viewModel.playerStats }
            Stats { width: content.half; caption: qsTr("debug_clan_stats"); rows: view.viewModel.clanStats }
        }
    }
}
