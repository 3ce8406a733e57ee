pragma ComponentBehavior: Bound
import QtQuick
import Game.ui

/// The view of a popup that shows a short message for a moment, at the right end of the message bar. It slides into the
/// window when `panel.value` becomes 1, and out of it when the value becomes 0.
Item {
    id: view

    required property BaseHardPopup popup
    required property Widget panel
    required property Widget icon
    required property Widget text

    readonly property var textParts: text.text.split("<br>") ///< side by side, or on a phone one below the other
    readonly property Item bannerArea: Theme.banners as Item
    property real visibleShare: panel.value
    Behavior on visibleShare { NumberAnimation { duration: view.panel.animationSeconds * 1000; easing.type: Easing.OutCubic } }

    Component.onCompleted: popup.window.setView(banner)

    // Reserves the banner's width in the message bar, so that toasts move aside.
    Item {
        parent: view.bannerArea ? view.bannerArea : view
        visible: view.visible
        width: (banner.x + banner.width) * view.visibleShare
        height: Theme.messageBarHeight - 2

        // Lights up the whole message bar.
        Rectangle {
            id: glow
            x: banner.x - width
            width: view.width
            height: parent.height
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: Qt.alpha(Theme.accent, 0) }
                GradientStop { position: 0.6; color: Qt.alpha(Theme.accent, 0.15) }
                GradientStop { position: 1; color: Qt.alpha(Theme.accent, 0.7) }
            }
        }
        GPressable {
            id: banner
            x: 4
            width: texts.x + texts.width + 12
            height: parent.height
            widget: view.panel
            focusPolicy: Qt.NoFocus
            Accessible.role: Accessible.AlertMessage
            Accessible.name: Theme.plainText(view.text.text)

            background: GSurface {
                fillColor: Theme.activeFill
                undersideColor: Theme.activeUnderside
                borderColor: Theme.accent
                borderWidth: 1
                radius: Theme.innerRadius
                shadow: "glow"
            }

            GBlocker { visible: view.visibleShare < 1 }
            GIcon {
                id: bannerIcon
                x: 8
                y: (parent.height - 3 - height) / 2
                widget: view.icon
                size: Theme.phone ? 30 : 21
                iconPalette: "honey"
            }
            Grid {
                id: texts
                x: bannerIcon.x + bannerIcon.width + 8
                anchors { verticalCenter: parent.verticalCenter; verticalCenterOffset: -1 }
                columns: Theme.phone ? 1 : 2
                columnSpacing: 5

                Repeater {
                    model: view.textParts
                    GText {
                        required property string modelData
                        width: wrapMode === Text.Wrap ? implicitWidth * 0.6 : implicitWidth
                        markup: modelData
                        font: Theme.small
                        wrapMode: Theme.phone && view.textParts.length < 2 ? Text.Wrap : Text.NoWrap
                        lineHeight: 1
                    }
                }
            }
        }
    }

    SequentialAnimation {
        running: view.visible
        loops: 3
        ParallelAnimation {
            NumberAnimation { target: glow; property: "opacity"; from: 0; to: 1; duration: 300; easing.type: Easing.OutCubic }
            NumberAnimation { target: bannerIcon; property: "scale"; from: 1; to: 1.5; duration: 300; easing.type: Easing.OutBack }
        }
        ParallelAnimation {
            NumberAnimation { target: glow; property: "opacity"; to: 0; duration: 1200 }
            NumberAnimation { target: bannerIcon; property: "scale"; to: 1; duration: 600; easing.type: Easing.OutBounce }
        }
    }
}
