import QtQuick
import Game.market
import Game.ui

GRow {
    required property ShopManagentItemSlotEntry screen

    widget: screen.item
    note: Theme.plain(screen.amount.text)
    value: Theme.plain(screen.price.text)
}
