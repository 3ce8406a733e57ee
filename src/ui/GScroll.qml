import QtQuick
import QtQuick.Templates as T
import Game.ui

/// A window onto something higher than itself. Put one item inside; it gets the width.
Flickable {
    id: scroll

    property ScrollRect widget: null
    readonly property Item body: contentItem.children.length > 0 ? contentItem.children[0] : null
    readonly property point place: widget ? widget.position : Qt.point(0, 0)

    contentWidth: width
    contentHeight: body ? Math.max(body.height, body.implicitHeight) : 0
    interactive: contentHeight > height && !(widget && widget.locked)
    clip: contentHeight > height
    boundsBehavior: Flickable.StopAtBounds
    T.ScrollBar.vertical: GScrollBar {}

    onWidgetChanged: if (widget) widget.drawnBy(scroll)
    onContentYChanged: if (widget) widget.position = Qt.point(contentX, contentY)
    onPlaceChanged: if (widget) contentY = place.y

    Binding {
        target: scroll.widget
        property: "end"
        value: Qt.point(0, Math.max(0, scroll.contentHeight - scroll.height))
        when: scroll.widget
    }

    Binding { target: scroll.body; property: "width"; value: scroll.width; when: scroll.body }
}
