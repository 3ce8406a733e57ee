import QtQuick
import Game.skilling
import Game.ui

GRow {
    id: view
    required property EnchantmentScrollRow viewModel

    widget: viewModel.scroll
    value: viewModel.ownedAmount.text
    leftPadding: 50
    rightPadding: 8
    minHeight: 44
}
