import QtQuick
import Game.market
import Game.ui

GPage {
    id: view
    required property PlayerMarketPage screen

    page: screen

    ScreenLayer { anchors.fill: parent; screen: view.screen.front }
    ScreenLayer { anchors.fill: parent; screen: view.screen.offer }
    ScreenLayer { anchors.fill: parent; screen: view.screen.search }
}
