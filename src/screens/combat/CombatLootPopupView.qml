pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.combat
import Game.ui

GPopup {
    id: view
    required property CombatLootPopup viewModel

    popup: viewModel
    caption: qsTr("loot")
    frameWidth: 760
    firstFocus: collect

    RowLayout {
        spacing: 24

        ColumnLayout {
            spacing: Theme.groupGap
            Layout.preferredWidth: 424
            Layout.fillWidth: false
            Layout.alignment: Qt.AlignTop

            GText { widget: view.viewModel.header; font: Theme.bold; wrapMode: Text.Wrap; Layout.fillWidth: true }
            Flow {
                spacing: Theme.gap
                Layout.fillWidth: true
                Layout.minimumHeight: 60

                Repeater {
                    model: view.viewModel.lootedItems
                    RowLayer { width: 60; height: 60 }
                }
            }
            GButton { id: collect; widget: view.viewModel.collectAll; text: qsTr("collect_all"); kind: "main"; Layout.fillWidth: true }
            GToggle { widget: view.viewModel.autoLoot; text: qsTr("auto_loot") }
        }
        ColumnLayout {
            spacing: Theme.gap
            Layout.fillWidth: true
            Layout.alignment: Qt.AlignTop

            GText { text: qsTr("this_fight"); font: Theme.panelTitle; Layout.fillWidth: true }
            GText { widget: view.viewModel.fightDuration; Layout.fillWidth: true }
            GText { widget: view.viewModel.kills; Layout.fillWidth: true }
            GText { widget: view.viewModel.damageTaken; Layout.fillWidth: true }
            GButton { widget: view.viewModel.viewGroupInfo; text: qsTr("look_at_group"); icon.name: "members"; Layout.topMargin: Theme.gap }
            ColumnLayout {
                spacing: 0

                GRepeater {
                    model: view.viewModel.totalLoot
                    RowLayer { Layout.fillWidth: true }
                }
            }
        }
    }
}
