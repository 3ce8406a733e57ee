pragma ComponentBehavior: Bound
import QtQuick
import Game.items
import Game.ui

GPopup {
    id: view
    required property ItemMultiPresentationPopup viewModel

    popup: viewModel
    title: viewModel.title

    Column {
        id: content
        spacing: Theme.groupGap

        PresentedItem { anchors.horizontalCenter: parent.horizontalCenter; widget: view.viewModel.image }
        GText {
            width: content.width
            widget: view.viewModel.description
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
                model: view.viewModel.items
                RowLayer { width: 60; height: 60 }
            }
        }
    }
}
