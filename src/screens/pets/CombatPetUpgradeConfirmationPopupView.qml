pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.pets
import Game.ui

GPopup {
    id: view
    required property CombatPetUpgradeConfirmationPopup screen

    popup: screen
    title: screen.title
    firstFocus: actions.action

    ColumnLayout {
        spacing: Theme.groupGap

        RowLayout {
            spacing: Theme.groupGap

            GSlot {
                icon.name: view.screen.pet.icon
                focusPolicy: Qt.NoFocus
                Accessible.ignored: true
                Layout.preferredWidth: 104
                Layout.preferredHeight: 104
                Layout.alignment: Qt.AlignTop
            }
            ColumnLayout {
                spacing: 6

                GText { widget: view.screen.levelRequirement; Layout.fillWidth: true }
                GText { widget: view.screen.tier; Layout.fillWidth: true }
                GText { widget: view.screen.strengthBonus; Layout.fillWidth: true }
                GText { widget: view.screen.accuracyBonus; Layout.fillWidth: true }
            }
        }
        ColumnLayout {
            spacing: 4

            GText { text: qsTr("costs"); font: Theme.smallBold; textColor: Theme.muted }
            Repeater {
                model: view.screen.costs
                RowLayer { Layout.fillWidth: true }
            }
        }
        GActions {
            id: actions
            back { text: qsTr("cancel"); onClicked: view.screen.close.click() }
            action { widget: view.screen.confirm; text: qsTr("pet_upgrade") }
            Layout.fillWidth: true
        }
    }
}
