import QtQuick
import Game.ui

GCostLine {
    required property CostRow viewModel

    widget: viewModel.label
    picture: viewModel.picture.icon
    iconPalette: viewModel.picture.iconPalette
    pictureName: Theme.plainText(viewModel.picture.text)
    mark: viewModel.mark.icon
}
