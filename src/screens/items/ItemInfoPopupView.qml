import QtQuick
import Game.items
import Game.ui

GPopover {
    id: view
    required property ItemInfoPopup viewModel

    popup: viewModel
    targetArea: viewModel.targetArea

    GBubble {
        implicitWidth: 340
        implicitHeight: details.height + 28
        below: view.below
        arrowX: view.arrowX

        ViewLayer {
            id: details
            x: 14
            y: 14
            width: parent.width - 28
            viewModel: view.viewModel.details
        }
    }
}
