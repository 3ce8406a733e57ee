pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.pets
import Game.ui

GPopup {
    id: view
    required property CombatPetUpgradeConfirmationPopup viewModel

    popup: viewModel
    title: viewModel.title
    firstFocus: actions.action

    ColumnLayout {
        spacing: Theme.groupGap

        RowLayout {
            spacing: Theme.groupGap

            GSlot {
                icon.name: view.viewModel.pet.icon
                focusPolicy: Qt.NoFocus
                Accessible.ignored: true
                Layout.preferredWidth: 104
                Layout.preferredHeight: 104
                Layout.alignment: Qt.AlignTop
            }
            ColumnLayout {
                spacing: 6

                GText { widget: view.viewModel.levelRequirement; Layout.fillWidth: true }
                GText { widget: view.viewModel.tier; Layout.fillWidth: true }
                GText { widget: view.viewModel.strengthBonus; Layout.fillWidth: true }
                GText { widget: view.viewModel.accuracyBonus; Layout.fillWidth: true }
            }
        }
        ColumnLayout {
            spacing: 4

            GText { text: qsTr("costs"); font: Theme.smallBold; textColor: Theme.muted }
            GRepeater {
                model: view.viewModel.costs
                RowLayer { Layout.fillWidth: true }
            }
        }
        GActions {
            id: actions
            back { text: qsTr("cancel"); onClicked: view.viewModel.close.click() }
            action { widget: view.viewModel.confirm; text: qsTr("pet_upgrade") }
            Layout.fillWidth: true
        }
    }
}
