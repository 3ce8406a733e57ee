import QtQuick
import Game.market
import Game.ui

GPopup {
    id: view
    required property TradingHistoryPopup screen

    popup: screen
    title: screen.title
    frameWidth: 760

    GList {
        implicitHeight: Math.min(contentHeight, view.room)
        model: view.screen.entries
    }
}
