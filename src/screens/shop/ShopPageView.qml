pragma ComponentBehavior: Bound
import QtQuick
import Game.shop
import Game.ui

GScroll {
    id: view
    required property ShopPage screen

    /// Headings with their cards. The first ones fill the window, and the others follow frame by frame.
    property int made: 3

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
            id: headings
            model: view.screen.categories

            RowLayer {
                required property int index
                width: list.width
                shown: (row?.active ?? false) && index < view.made
            }
        }
    }
    Timer { interval: 10; repeat: true; running: view.made < headings.count; onTriggered: ++view.made }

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
