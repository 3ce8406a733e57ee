pragma ComponentBehavior: Bound
import QtQuick
import Game.quests
import Game.ui

Item {
    id: view
    required property QuestsPopupContent screen

    Column {
        id: header
        width: parent.width
        spacing: 4

        Item {
            width: parent.width
            height: info.height

            GText { id: info; width: parent.width - reset.width - Theme.groupGap; widget: view.screen.headerInfo; font: Theme.note; textColor: Theme.muted }
            GText { id: reset; anchors.right: parent.right; widget: view.screen.reset; font: Theme.noteBold; textColor: Theme.muted }
        }
        GText { width: parent.width; widget: view.screen.actionState; font: Theme.note; textColor: Theme.accentText }
    }
    GScroll {
        id: list
        anchors { left: parent.left; right: selectedPanel.left; top: header.bottom; bottom: parent.bottom; rightMargin: Theme.groupGap; topMargin: Theme.gap }

        Column {
            Repeater {
                model: view.screen.quests
                RowLayer { width: list.width }
            }
        }
    }
    GPlank {
        id: selectedPanel
        anchors { right: parent.right; top: header.bottom; bottom: parent.bottom; topMargin: Theme.gap }
        width: 320
        fillColor: Theme.recessed
        radius: Theme.radius
        undersideHeight: 0

        GText {
            anchors { fill: parent; margins: 24 }
            visible: !view.screen.selectedQuest.active
            text: qsTr("choose_a_quest")
            textColor: Theme.muted
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
        }
        ScreenLayer { anchors { fill: parent; margins: 12 } screen: view.screen.selectedQuest }
    }
}
