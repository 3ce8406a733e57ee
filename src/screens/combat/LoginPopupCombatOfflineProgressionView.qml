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
    footer: GButton { id: play; text: qsTr("welcome_play"); kind: "main"; onClicked: view.screen.close.click() }

    ColumnLayout {
        spacing: 12

        Line { widget: view.screen.duration }
        ScreenLayer { screen: view.screen.missedRewards; Layout.fillWidth: true }
        Line { widget: view.screen.timeOfDeath; textColor: Theme.danger; font: Theme.bold }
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
        Line { text: qsTr("no_levels_gained"); visible: view.screen.noLevelsGained.visible && !skillingProgress.visible; textColor: Theme.muted }
        GItems { caption: qsTr("offline_items_received"); model: view.screen.loot }
        GItems { caption: view.screen.leftLootReason.text; model: view.screen.leftLoot }
        Rectangle { color: Theme.disabledLine; visible: skillingProgress.visible; Layout.fillWidth: true; Layout.preferredHeight: 1 }
        ScreenLayer { id: skillingProgress; screen: view.screen.skillingProgress; Layout.fillWidth: true }
        ScreenLayer { screen: view.screen.pet; Layout.fillWidth: true }
    }
}
