import QtQuick
import Game.ui

GCostLine {
    required property CostRow viewModel

    widget: viewModel.label
    picture: viewModel.picture.icon
    material: viewModel.picture.material
    pictureName: Theme.plainText(viewModel.picture.text)
    mark: viewModel.mark.icon
}
