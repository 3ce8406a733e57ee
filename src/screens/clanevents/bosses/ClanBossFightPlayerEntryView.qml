pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanBossFightPlayerEntry viewModel

    // An opaque background, so that the panel behind it is not redrawn with each hit.
    Rectangle { anchors.fill: parent; color: Theme.panel }
    GText { x: 4; y: 4; width: (info.x - x) * 0.5 - Theme.gap; text: view.viewModel.name.text; font: Theme.bold }
    GText { x: info.x - width; y: 4; width: (info.x - 4) * 0.5; widget: view.viewModel.damage; visible: !view.viewModel.dead.visible; font: Theme.small; textColor: Theme.secondaryText; horizontalAlignment: Text.AlignRight }
    GBar { x: 4; y: 28; width: info.x - x; height: 20; widget: view.viewModel.health; kind: "health" }
    GButton {
        id: info
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        widget: view.viewModel.info
        kind: "icon"
        icon.name: "info"
        text: qsTr("look_up_profile")
    }
    Repeater {
        model: view.viewModel.dead.visible ? 1 : 0 // created only when the player dies

        Rectangle {
            width: info.x
            height: view.height - 2
            radius: Theme.tileRadius
            color: Theme.darkest

            Row {
                anchors.centerIn: parent
                spacing: Theme.gap

                GIcon { name: "fallen"; size: 24; color: Theme.danger }
                GText { anchors.verticalCenter: parent.verticalCenter; text: view.viewModel.name.text + " – " + qsTr("fallen"); font: Theme.largeBold }
            }
        }
    }
    ViewLayer { viewModel: view.viewModel.damageSplat; x: info.x + (info.width - width) / 2; y: (view.height - height) / 2 }
    ViewLayer { viewModel: view.viewModel.food; x: info.x * 0.5 - 4; y: 0 }
}
