import QtQuick
import QtQuick.Layouts
import Game.ui

/// An icon by the game's name for the thing ("ItemIcons/iron_bar") or by its own ("cog"). With a colour
/// it is flat, without one painted in the pigment that the thing is made of.
Image {
    id: icon

    property Widget widget: null
    property string name: widget ? widget.icon : ""
    property int size: 20
    property string pigment: widget ? widget.material : "" ///< in place of the thing's own
    property color color: widget && widget.color ? Theme.color(widget.color) : "transparent"

    readonly property int measure: Math.ceil(size * Theme.pixels)

    visible: !widget || widget.visible
    width: size
    height: size
    // A layout would go by the real pixels.
    Layout.preferredWidth: size
    Layout.preferredHeight: size
    onWidgetChanged: if (widget) widget.drawnBy(icon)
    source: name ? "image://look/icon/" + measure + "/" + name + "?" + (color.a > 0 ? Theme.hex(color) : pigment) : ""
}
