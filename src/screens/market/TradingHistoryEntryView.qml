import QtQuick
import Game.market
import Game.ui

GRow {
    id: row
    required property TradingHistoryEntry screen

    widget: screen.item
    note: Theme.plainText(screen.processedItems.text)
    value: Theme.plainText(screen.time.text)
    minHeight: 56
    leftPadding: 132

    GText { x: 56; width: 72; anchors.verticalCenter: parent.verticalCenter; widget: row.screen.orderType; font: Theme.noteBold }
}
