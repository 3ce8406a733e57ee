import QtQuick
import Game.ui

/// The frame of a popup: title, close button and content. Its height depends on the content. If the window is too
/// small, the content scrolls, but not the `footer` below it.
GSurface {
    id: frame

    property Widget title: null
    property string caption ///< a fixed title, if there is no `title` widget
    property string icon ///< before the title
    property color accentColor: Theme.accentText ///< colour of the icon and of the line below the title
    property Widget close: null
    property bool closable: true
    property int maxHeight: 640
    property int sideMargin: 24
    default property alias content: holder.data
    property alias footer: footScroll.flickableData ///< one item that stays visible below the scrolled content

    readonly property Item body: holder.children.length > 0 ? holder.children[0] : null
    readonly property Item footItem: footScroll.body

    /// Height of the title, the margins and the items below the scrolled content.
    readonly property int reservedHeight: 102 + (footItem ? footItem.implicitHeight + Theme.groupGap : 0)
    readonly property int maxContentHeight: maxHeight - reservedHeight ///< maximum height of the content without scrolling

    signal closed

    function scrollToTop() {
        scroll.contentY = 0
    }

    implicitWidth: 520
    implicitHeight: Math.min(maxHeight, reservedHeight + (body ? body.implicitHeight : 0))
    fillColor: Theme.panel
    borderColor: Theme.inputBorder
    borderWidth: 1
    radius: Theme.popupRadius
    shadow: "popup"

    Accessible.role: Accessible.Dialog
    Accessible.name: heading.plainText

    GBlocker {}
    GScroll {
        id: scroll
        anchors { fill: parent; topMargin: 70; leftMargin: 6; rightMargin: 6; bottomMargin: frame.reservedHeight - 86 }

        Item {
            height: holder.height + 2 * holder.y

            Item {
                id: holder
                x: frame.sideMargin - 6
                y: 8 // space for the focus rings, which are outside their controls
                width: frame.width - 2 * frame.sideMargin
                height: Math.max(frame.height - frame.reservedHeight, frame.body ? frame.body.implicitHeight : 0)
            }
        }
    }
    GScroll { // a GScroll, so that the arrow keys work
        id: footScroll
        x: frame.sideMargin
        y: frame.height - 24 - height
        width: frame.width - 2 * x
        height: frame.footItem ? frame.footItem.implicitHeight : 0
    }
    // The title bar. Declared last, so that the Tab key reaches its close button after the content.
    GSurface {
        x: 8
        y: 8
        width: parent.width - 16
        height: 53
        radius: Theme.radius

        GIcon { x: 14; anchors.verticalCenter: parent.verticalCenter; visible: frame.icon !== ""; name: frame.icon; size: 28; color: frame.accentColor }
        Rectangle { visible: frame.icon !== ""; x: 8; y: parent.height - 6; width: parent.width - 16; height: 3; radius: 1; color: frame.accentColor }
        GText {
            id: heading
            anchors { left: parent.left; leftMargin: frame.icon ? 54 : 16; right: closeButton.left; verticalCenter: parent.verticalCenter }
            height: 44 // keeps both lines of a long title inside the background
            verticalAlignment: Text.AlignVCenter
            lineHeight: 1
            widget: frame.title
            text: frame.caption || widgetText
            font: Theme.title
            shrinkToFit: true
        }
        GButton {
            id: closeButton
            anchors { right: parent.right; rightMargin: 3; verticalCenter: parent.verticalCenter; verticalCenterOffset: -1 }
            visible: frame.closable && (!frame.close || frame.close.visible)
            kind: "icon"
            icon.name: "cross"
            text: qsTr("close")
            onClicked: {
                frame.closed()
                if (frame.close)
                    frame.close.click()
            }
        }
    }
    Binding { target: frame.body; property: "width"; value: holder.width }
    Binding { target: frame.body; property: "height"; value: holder.height }
}
