pragma ComponentBehavior: Bound
import QtQuick
import Game.items
import Game.ui

GPopup {
    id: view
    required property ItemMultiPresentationPopup screen

    popup: screen
    title: screen.title

    Column {
        id: content
        spacing: Theme.groupGap

        PresentedItem { anchors.horizontalCenter: parent.horizontalCenter; widget: view.screen.image }
        GText {
            width: content.width
            widget: view.screen.description
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
        }
        Flow {
            readonly property int columns: Math.min(items.count, 7)

            anchors.horizontalCenter: parent.horizontalCenter
            width: columns * 60 + (columns - 1) * spacing
            spacing: 6

            Repeater {
                id: items
                model: view.screen.items
                RowLayer { width: 60; height: 60 }
            }
        }
    }
}
