import QtQuick
import Game.ui

/// The frame of a popup: title, close cross and whatever stands inside. It is as high as its content
/// needs; more than the window allows scrolls, above the foot.
GPlank {
    id: frame

    property Widget title: null
    property string caption ///< a fixed title, in place of the widget
    property string icon ///< what it is about, before the title
    property color tone: Theme.lampLight ///< of the icon and of the line below the title
    property Widget close: null
    property bool closable: true
    property int highest: 640
    property int sides: 24
    default property alias content: holder.data
    property alias foot: ground.flickableData ///< one item that stays in sight below the content

    readonly property Item body: holder.children.length > 0 ? holder.children[0] : null
    readonly property Item base: ground.body

    readonly property int taken: 102 + (base ? base.implicitHeight + Theme.groupGap : 0) ///< by title, edges and foot
    readonly property int room: highest - taken ///< for the content, before it scrolls

    signal closed

    function scrollToTop() {
        scroll.contentY = 0
    }

    implicitWidth: 520
    implicitHeight: Math.min(highest, taken + (body ? body.implicitHeight : 0))
    face: Theme.panel
    edge: Theme.control
    edgeWidth: 1
    radius: Theme.popupRadius
    shadow: "popup"

    Accessible.role: Accessible.Dialog
    Accessible.name: heading.plain

    GBlocker {}
    GScroll {
        id: scroll
        anchors { fill: parent; topMargin: 70; leftMargin: 6; rightMargin: 6; bottomMargin: frame.taken - 86 }

        Item {
            height: holder.height + 2 * holder.y

            Item {
                id: holder
                x: frame.sides - 6
                y: 8 // focus rings lie outside their controls
                width: frame.width - 2 * frame.sides
                height: Math.max(frame.height - frame.taken, frame.body ? frame.body.implicitHeight : 0)
            }
        }
    }
    GScroll { // for its arrow keys
        id: ground
        x: frame.sides
        y: frame.height - 24 - height
        width: frame.width - 2 * x
        height: frame.base ? frame.base.implicitHeight : 0
    }
    // The Tab key comes to the cross last, after what the popup was opened for.
    GPlank {
        x: 8
        y: 8
        width: parent.width - 16
        height: 53
        radius: Theme.radius

        GIcon { x: 14; anchors.verticalCenter: parent.verticalCenter; visible: frame.icon !== ""; name: frame.icon; size: 28; color: frame.tone }
        Rectangle { visible: frame.icon !== ""; x: 8; y: parent.height - 6; width: parent.width - 16; height: 3; radius: 1; color: frame.tone }
        GText {
            id: heading
            anchors { left: parent.left; leftMargin: frame.icon ? 54 : 16; right: cross.left; verticalCenter: parent.verticalCenter }
            height: 44 // or the second line of a long title would push the first one out of the plate
            verticalAlignment: Text.AlignVCenter
            lineHeight: 1
            widget: frame.title
            text: frame.caption || own
            font: Theme.title
            fitted: true
        }
        GButton {
            id: cross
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
