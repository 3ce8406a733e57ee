pragma ComponentBehavior: Bound
import QtQuick
import Game.quests
import Game.ui

Item {
    id: view
    required property QuestsPopupContent viewModel

    Column {
        id: header
        width: parent.width
        spacing: 4

        Item {
            width: parent.width
            height: info.height

            GText { id: info; width: parent.width - reset.width - Theme.groupGap; widget: view.viewModel.headerInfo; font: Theme.note; textColor: Theme.muted }
            GText { id: reset; anchors.right: parent.right; widget: view.viewModel.reset; font: Theme.noteBold; textColor: Theme.muted }
        }
        GText { width: parent.width; widget: view.viewModel.actionAfterQuest; font: Theme.note; textColor: Theme.accentText }
    }
    GScroll {
        id: list
        anchors { left: parent.left; right: selectedPanel.left; top: header.bottom; bottom: parent.bottom; rightMargin: Theme.groupGap; topMargin: Theme.gap }

        Column {
            Repeater {
                model: view.viewModel.quests
                RowLayer { width: list.width }
            }
        }
    }
    GSurface {
        id: selectedPanel
        anchors { right: parent.right; top: header.bottom; bottom: parent.bottom; topMargin: Theme.gap }
        width: 320
        fillColor: Theme.recessed
        radius: Theme.radius
        undersideHeight: 0

        GText {
            anchors { fill: parent; margins: 24 }
            visible: !view.viewModel.selectedQuest.active
            text: qsTr("choose_a_quest")
            textColor: Theme.muted
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
        }
        ViewLayer { anchors { fill: parent; margins: 12 } viewModel: view.viewModel.selectedQuest }
    }
}
