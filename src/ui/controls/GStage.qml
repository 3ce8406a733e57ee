import QtQuick
import QtQuick.Window as Device
import Game.ui

/// The outermost item of the window: everything inside is laid out in units of the design and scaled to
/// the window. `width` and `height` inside are 1280 × 720 or more; phones have about 1080 × 486,
/// of which pages and popups get 450.
Item {
    id: stage
    objectName: "stage" // widgets tell their place in its units

    property bool phone: Qt.platform.os === "android" || Qt.platform.os === "ios"

    readonly property real fit: !parent || parent.width <= 0 || parent.height <= 0 ? 1 : phone ? parent.height / (442 + Theme.messages)
        : Math.min(parent.width / 1280, parent.height / 720)

    width: parent ? parent.width / fit : 1280
    height: parent ? parent.height / fit : 720
    scale: fit
    transformOrigin: Item.TopLeft

    Binding { target: Theme; property: "phone"; value: stage.phone }
    Binding {
        target: Theme
        property: "pixels"
        value: stage.fit * Device.Screen.devicePixelRatio
        when: stage.fit > 0 // a window may have no size yet
    }
}
