import QtQuick
import Game.items
import Game.ui

GPopup {
    id: view
    required property ItemPresentationPopup viewModel

    popup: viewModel
    frameWidth: 372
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
    }
}
