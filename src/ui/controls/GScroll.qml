import QtQuick
import QtQuick.Templates as T
import Game.ui

/// A scroll view with one child item. Sets the width of the child.
Flickable {
    id: scroll

    property ScrollRect widget: null
    /// Width without the scroll bar.
    readonly property real availableWidth: width - ((T.ScrollBar.vertical as GScrollBar)?.reservedWidth ?? 0)
    readonly property Item body: contentItem.children.length > 0 ? contentItem.children[0] : null
    readonly property point scrollPosition: widget ? widget.position : Qt.point(0, 0)
    readonly property Item focused: Window.activeFocusItem

    contentWidth: width
    contentHeight: body ? Math.max(body.height, body.implicitHeight) : 0
    interactive: contentHeight > height && !(widget && widget.locked)
    clip: contentHeight > height
    boundsBehavior: Flickable.StopAtBounds
    T.ScrollBar.vertical: GScrollBar {}

    onWidgetChanged: if (widget) widget.setView(scroll)
    onContentYChanged: if (widget) widget.position = Qt.point(contentX, contentY)
    // Writes the position only if it differs, because writing the same position would stop a scroll animation.
    onScrollPositionChanged: if (widget && contentY !== scrollPosition.y) contentY = scrollPosition.y
    // Scrolls to the focused control, unless a closing popup has returned the focus to it (`ActiveWindowFocusReason`).
    onFocusedChanged: if (interactive && hasItem(focused) && (focused as T.Control)?.focusReason !== Qt.ActiveWindowFocusReason) reveal(focused)

    Keys.onLeftPressed: event => event.accepted = moveFocus(false, false)
    Keys.onRightPressed: event => event.accepted = moveFocus(true, false)
    Keys.onUpPressed: event => event.accepted = moveFocus(false, true)
    Keys.onDownPressed: event => event.accepted = moveFocus(true, true)

    /// Moves the focus to the next control, or with `column` to the next control at the same x position. Returns false
    /// if there is none, or if the player is typing.
    function moveFocus(forward: bool, column: bool): bool {
        if (focused instanceof TextInput || focused instanceof TextEdit)
            return false
        const x = focused.mapToItem(contentItem, 0, 0).x
        for (let next = focused.nextItemInFocusChain(forward); next !== focused && hasItem(next); next = next.nextItemInFocusChain(forward)) {
            if (column && Math.abs(next.mapToItem(contentItem, 0, 0).x - x) > 1)
                continue
            next.forceActiveFocus(Qt.TabFocusReason)
            return true
        }
        return false
    }
    function hasItem(item: Item): bool {
        while (item && item !== contentItem)
            item = item.parent
        return item !== null
    }
    /// Scrolls just far enough to show the item and its focus ring.
    function reveal(item: Item) {
        const top = item.mapToItem(contentItem, 0, 0).y
        const targetY = Math.min(top - Theme.gap, Math.max(top + item.height + Theme.gap - height, contentY))
        contentY = Math.max(0, Math.min(contentHeight - height, targetY))
    }

    Binding {
        target: scroll.widget
        property: "end"
        value: Qt.point(0, Math.max(0, scroll.contentHeight - scroll.height))
        when: scroll.widget
    }

    GWheel { list: scroll }

    Binding { target: scroll.body; property: "width"; value: scroll.width; when: scroll.body }
}
