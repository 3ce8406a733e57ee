import QtQuick
import Game.market
import Game.ui

GRow {
    id: row
    required property TradingHistoryEntry viewModel

    showHovered: false // a click does nothing
    widget: viewModel.item
    note: Theme.plainText(viewModel.processedItems.text)
    value: Theme.plainText(viewModel.time.text)
    minHeight: 56
    leftPadding: 132

    GText { x: 56; width: 72; anchors.verticalCenter: parent.verticalCenter; widget: row.viewModel.orderType; font: Theme.noteBold }
}
