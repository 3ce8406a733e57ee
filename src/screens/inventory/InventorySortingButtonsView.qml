pragma ComponentBehavior: Bound
import QtQuick
import Game.inventory
import Game.ui

/// If the buttons need more width than available, the player can scroll them by dragging.
Flickable {
    id: view
    required property InventorySortingButtons viewModel

    readonly property int tabWidth: Theme.phone ? Theme.touchSize : Math.min(Theme.touchSize, width / buttons.count)

    implicitHeight: 40
    contentWidth: buttonRow.width
    contentHeight: height
    interactive: contentWidth > width
    clip: interactive
    boundsBehavior: Flickable.StopAtBounds

    Accessible.role: Accessible.PageTabList

    function scrollTo(tab: Item) {
        contentX = Math.max(tab.x + tab.width - width, Math.min(tab.x, contentX))
    }

    Row {
        id: buttonRow

        Repeater {
            id: buttons
            model: view.viewModel.buttons

            GTab {
                id: tab
                required property ItemFilterButton row
                widget: row.button
                selected: row.button.value > 0
                leftPadding: 0
                rightPadding: 0
                implicitWidth: view.tabWidth
                onActiveFocusChanged: if (activeFocus) view.scrollTo(this)
                Accessible.name: row.name.text

                GHint { text: tab.row.name.text; forceVisible: tab.activeFocus }
            }
        }
    }
    WheelHandler {
        enabled: view.interactive
        onWheel: event => view.contentX = Math.max(0, Math.min(view.contentWidth - view.width, view.contentX - event.angleDelta.y))
    }
}
