import QtQuick
import Game.ui

GPopover {
    id: view
    required property ShortHoverInfoPopup viewModel

    popup: viewModel
    targetArea: Qt.rect(viewModel.position.x, viewModel.position.y - 12, 0, 24)

    GTooltip { widget: view.viewModel.text; below: view.below; arrowX: view.arrowX }
}
