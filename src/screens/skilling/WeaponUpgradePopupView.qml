pragma ComponentBehavior: Bound
import QtQuick
import Game.skilling
import Game.ui

GPopup {
    id: view
    required property WeaponUpgradePopup viewModel

    popup: viewModel
    caption: qsTr("refine_weapon")

    Column {
        id: content
        spacing: Theme.groupGap

        GText { width: content.width; widget: view.viewModel.description; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Flow {
            width: content.width
            spacing: Theme.gap

            Repeater {
                model: view.viewModel.weapons
                RowLayer { width: 60; height: 60 }
            }
        }
        GSlot {
            id: chosen
            anchors.horizontalCenter: parent.horizontalCenter
            widget: view.viewModel.selectedWeapon
            width: 72
            height: 72
            hoverEnabled: false
            focusPolicy: Qt.NoFocus

            GIcon { anchors.centerIn: parent; visible: chosen.empty; name: "crossed-swords"; size: 40; color: Theme.line }
        }
        GText { width: content.width; widget: view.viewModel.newRequirement; textColor: Theme.warning; wrapMode: Text.Wrap; horizontalAlignment: Text.AlignHCenter }
        GButton { width: content.width; widget: view.viewModel.confirm; text: qsTr("refine"); kind: "main" }
    }
}
