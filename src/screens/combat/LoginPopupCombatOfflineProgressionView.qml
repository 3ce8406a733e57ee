pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.combat
import Game.ui

GPopup {
    id: view
    required property LoginPopupCombatOfflineProgression viewModel

    component Line: GText { wrapMode: Text.Wrap; Layout.fillWidth: true }

    popup: viewModel
    title: viewModel.welcome
    firstFocus: play
    footer: GButton { id: play; text: qsTr("welcome_play"); kind: "main"; onClicked: view.viewModel.close.click() }

    ColumnLayout {
        spacing: 12

        Line { widget: view.viewModel.duration }
        Line { widget: view.viewModel.timeOfDeath; textColor: Theme.danger; font: Theme.bold }
        Line { widget: view.viewModel.kills }
        Line { widget: view.viewModel.experience }
        Line { widget: view.viewModel.food }
        RowLayout {
            spacing: Theme.groupGap
            visible: !view.viewModel.noLevelsGained.visible

            GRepeater {
                model: view.viewModel.levels
                RowLayer { Layout.fillWidth: true }
            }
        }
        Line { text: qsTr("no_levels_gained"); visible: view.viewModel.noLevelsGained.visible && !skillingProgress.visible; textColor: Theme.muted }
        GItems { caption: qsTr("offline_items_received"); model: view.viewModel.loot }
        GItems { caption: view.viewModel.unclaimedLootReason.text; model: view.viewModel.unclaimedLoot }
        Rectangle { color: Theme.disabledLine; visible: skillingProgress.visible; Layout.fillWidth: true; Layout.preferredHeight: 1 }
        ViewLayer { id: skillingProgress; viewModel: view.viewModel.skillingProgress; Layout.fillWidth: true }
        ViewLayer { viewModel: view.viewModel.pet; Layout.fillWidth: true }
    }
}
