import QtQuick
import Game.market
import Game.ui

GPopup {
    id: view
    required property TradingHistoryPopup screen

    popup: screen
    caption: qsTr("trading_history")
    frameWidth: 760

    Item {
        implicitHeight: Math.min(summary.height + Theme.gap + list.contentHeight, view.maxContentHeight)

        GText { id: summary; widget: view.screen.summary; textColor: Theme.muted }
        GList {
            id: list
            anchors { fill: parent; topMargin: summary.height + Theme.gap }
            model: view.screen.entries
        }
    }
}
