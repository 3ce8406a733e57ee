import QtQuick
import QtQuick.Templates as T
import Game.ui

/// A window onto something higher than itself. Put one item inside; it gets the width.
Flickable {
    id: scroll

    property ScrollRect widget: null
    readonly property real inside: width - ((T.ScrollBar.vertical as GScrollBar)?.room ?? 0) ///< what its scroll bar leaves
    readonly property Item body: contentItem.children.length > 0 ? contentItem.children[0] : null
    readonly property point place: widget ? widget.position : Qt.point(0, 0)
    readonly property Item focused: Window.activeFocusItem

    contentWidth: width
    contentHeight: body ? Math.max(body.height, body.implicitHeight) : 0
    interactive: contentHeight > height && !(widget && widget.locked)
    clip: contentHeight > height
    boundsBehavior: Flickable.StopAtBounds
    T.ScrollBar.vertical: GScrollBar {}

    onWidgetChanged: if (widget) widget.drawnBy(scroll)
    onContentYChanged: if (widget) widget.position = Qt.point(contentX, contentY)
    // Writing the place where it is already would end a movement by wheel or finger after its first frame.
    onPlaceChanged: if (widget && contentY !== place.y) contentY = place.y
    // What gets the keyboard back from a popup may have been scrolled away on purpose.
    onFocusedChanged: if (interactive && holds(focused) && (focused as T.Control)?.focusReason !== Qt.ActiveWindowFocusReason) reveal(focused)

    Keys.onLeftPressed: event => event.accepted = go(false, false)
    Keys.onRightPressed: event => event.accepted = go(true, false)
    Keys.onUpPressed: event => event.accepted = go(false, true)
    Keys.onDownPressed: event => event.accepted = go(true, true)

    /// To the next control, or to the next one in the same column. False when there is none, or a text is typed.
    function go(forward: bool, column: bool): bool {
        if (focused instanceof TextInput || focused instanceof TextEdit)
            return false
        const x = focused.mapToItem(contentItem, 0, 0).x
        for (let next = focused.nextItemInFocusChain(forward); next !== focused && holds(next); next = next.nextItemInFocusChain(forward)) {
            if (column && Math.abs(next.mapToItem(contentItem, 0, 0).x - x) > 1)
                continue
            next.forceActiveFocus(Qt.TabFocusReason)
            return true
        }
        return false
    }
    function holds(item: Item): bool {
        while (item && item !== contentItem)
            item = item.parent
        return item !== null
    }
    /// Scrolls no further than it takes to show the item and its focus ring.
    function reveal(item: Item) {
        const top = item.mapToItem(contentItem, 0, 0).y
        const wanted = Math.min(top - Theme.gap, Math.max(top + item.height + Theme.gap - height, contentY))
        contentY = Math.max(0, Math.min(contentHeight - height, wanted))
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
