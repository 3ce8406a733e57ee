pragma ComponentBehavior: Bound
import QtQuick
import Game.ui

/// A strip of tabs. When it is too long for its place it can be dragged sideways.
Flickable {
    id: view
    required property GenericPanelManager screen

    implicitHeight: 41
    contentWidth: Math.max(width, strip.implicitWidth)
    contentHeight: height
    interactive: contentWidth > width
    clip: interactive
    boundsBehavior: Flickable.StopAtBounds

    Rectangle { y: 40; width: view.contentWidth; height: 1; color: Theme.line }
    GTabs {
        id: strip
        Repeater {
            model: view.screen.tabs
            GTab {
                required property PanelTab row
                widget: row.button
                text: row.name.text
                onActiveFocusChanged: if (activeFocus) view.reveal(this)
            }
        }
    }

    function reveal(tab: Item) {
        contentX = Math.max(tab.x + tab.width - width, Math.min(tab.x, contentX))
    }
}
