pragma ComponentBehavior: Bound
import QtQuick
import Game.shop
import Game.ui

GScroll {
    id: view
    required property ShopPage screen

    widget: screen.scroll
    Keys.onLeftPressed: go(false, false)
    Keys.onRightPressed: go(true, false)
    Keys.onUpPressed: go(false, true)
    Keys.onDownPressed: go(true, true)

    Column {
        id: list
        spacing: Theme.gap
        bottomPadding: Theme.gap

        Repeater {
            model: view.screen.categories
            RowLayer { width: list.width }
        }
    }

    /// To the next card that can be pressed, or to the next one in the same column.
    function go(forward: bool, column: bool) {
        const x = focused.mapToItem(list, 0, 0).x
        for (let card = focused.nextItemInFocusChain(forward); holds(card); card = card.nextItemInFocusChain(forward)) {
            if (column && Math.abs(card.mapToItem(list, 0, 0).x - x) > 1)
                continue
            card.forceActiveFocus(Qt.TabFocusReason)
            return
        }
    }
}
