import QtQuick
import QtQuick.Window as Device
import Game.ui

/// The topmost item of the window. It scales the layout to the window. On a computer, the layout has at least 1280 ×
/// 720 units. On a phone, the layout has about 1080 × 486 units, and pages and popups use 450 units of its height.
Item {
    id: stage
    objectName: "stage" // C++ code finds the item by this name

    property bool phone: Qt.platform.os === "android" || Qt.platform.os === "ios"

    readonly property real layoutScale: !parent || parent.width <= 0 || parent.height <= 0 ? 1 : phone ? parent.height / (442 + Theme.messageBarHeight)
        : Math.min(parent.width / 1280, parent.height / 720)

    width: parent ? parent.width / layoutScale : 1280
    height: parent ? parent.height / layoutScale : 720
    scale: layoutScale
    transformOrigin: Item.TopLeft

    Binding { target: Theme; property: "phone"; value: stage.phone }
    Binding {
        target: Theme
        property: "pixelsPerUnit"
        value: stage.layoutScale * Device.Screen.devicePixelRatio
        when: stage.layoutScale > 0 // a new window may have no size yet
    }
}
