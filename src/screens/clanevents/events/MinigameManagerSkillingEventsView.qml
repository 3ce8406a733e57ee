import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property MinigameManagerSkillingEvents viewModel

    GPanel {
        id: powers
        width: 300
        height: parent.height

        GIcon { id: genie; anchors.horizontalCenter: parent.horizontalCenter; y: 16; name: "genie"; size: 160 }
        Column {
            anchors { top: genie.bottom; topMargin: Theme.gap }
            x: 16
            width: parent.width - 32
            spacing: 4

            GText { width: parent.width; widget: view.viewModel.powerFromSkill; font: Theme.label; shrinkToFit: true }
            GText { width: parent.width; widget: view.viewModel.powerFromBoosts; font: Theme.label; shrinkToFit: true }
            GText { width: parent.width; widget: view.viewModel.totalPower; font: Theme.largeBold; textColor: Theme.info; shrinkToFit: true }
        }
        GIcon { anchors { right: parent.right; bottom: parent.bottom; margins: 12 } widget: view.viewModel.skill; size: 40 }
    }
    GPanel {
        anchors { left: powers.right; leftMargin: Theme.groupGap; right: parent.right }
        height: parent.height

        GList {
            anchors { fill: parent; margins: 12 }
            model: view.viewModel.players
            Accessible.name: qsTr("participants")
        }
    }
}
