pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.combat
import Game.ui

GPopup {
    id: view
    required property LoginPopupCombatOfflineProgression screen

    component Line: GText { wrapMode: Text.Wrap; Layout.fillWidth: true }

    popup: screen
    title: screen.welcome
    firstFocus: play
    foot: GButton { id: play; text: qsTr("welcome_play"); kind: "main"; onClicked: view.screen.close.click() }

    ColumnLayout {
        spacing: 12

        Line { widget: view.screen.duration }
        ScreenLayer { screen: view.screen.won; Layout.fillWidth: true }
        Line { widget: view.screen.timeOfDeath; tone: Theme.danger; font: Theme.bold }
        Line { widget: view.screen.kills }
        Line { widget: view.screen.experience }
        Line { widget: view.screen.food }
        RowLayout {
            spacing: Theme.groupGap
            visible: !view.screen.noLevelsGained.visible

            Repeater {
                model: view.screen.levels
                RowLayer { Layout.fillWidth: true }
            }
        }
        Line { text: qsTr("no_levels_gained"); visible: view.screen.noLevelsGained.visible && !work.visible; tone: Theme.muted }
        GItems { caption: qsTr("offline_items_received"); model: view.screen.loot }
        GItems { caption: view.screen.leftLootReason.text; model: view.screen.leftLoot }
        Rectangle { color: Theme.offLine; visible: work.visible; Layout.fillWidth: true; Layout.preferredHeight: 1 }
        ScreenLayer { id: work; screen: view.screen.work; Layout.fillWidth: true }
        ScreenLayer { screen: view.screen.pet; Layout.fillWidth: true }
    }
}
