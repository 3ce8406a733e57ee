import QtQuick
import Game.market
import Game.ui

GPopup {
    id: view
    required property TradingHistoryPopup viewModel

    popup: viewModel
    caption: qsTr("trading_history")
    frameWidth: 760

    Item {
        implicitHeight: Math.min(summary.height + Theme.gap + list.contentHeight, view.maxContentHeight)

        GText { id: summary; widget: view.viewModel.summary; textColor: Theme.muted }
        GList {
            id: list
            anchors { fill: parent; topMargin: summary.height + Theme.gap }
            model: view.viewModel.entries
        }
    }
}
