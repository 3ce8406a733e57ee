import QtQuick
import Game.market
import Game.ui

GPage {
    id: view
    required property PlayerMarketPage viewModel

    page: viewModel

    ViewLayer { anchors.fill: parent; viewModel: view.viewModel.front }
    ViewLayer { anchors.fill: parent; viewModel: view.viewModel.offer }
    ViewLayer { anchors.fill: parent; viewModel: view.viewModel.search }
}
