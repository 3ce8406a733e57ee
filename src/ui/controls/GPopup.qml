import QtQuick
import Game.ui

/// The root of a popup's view: a frame in the middle of the window, which is animated when the popup opens and closes.
/// It has one child item, whose width it sets and whose `implicitHeight` it uses.
Item {
    id: root

    required property BaseHardPopup popup
    property int frameWidth: 520 ///< usually 372 for a dialog, 760 for a list, 960 for a large table
    property bool inCorner: false ///< in the upper right corner, like a menu, instead of in the middle
    /// Gets the keyboard focus when the popup opens: the first text field, or the button that Enter should click. If
    /// the popup opens unexpectedly, a button does not get the focus, because the player may be typing.
    property Item firstFocus: null
    property alias title: frame.title
    property alias caption: frame.caption
    property alias icon: frame.icon
    property alias accentColor: frame.accentColor
    property alias closable: frame.closable
    default property alias content: frame.content
    property alias footer: frame.footer ///< content that does not scroll, at the bottom: the popup's buttons

    /// The maximum height of the content without scrolling.
    readonly property int maxContentHeight: frame.maxContentHeight
    readonly property bool active: popup.active

    focus: true
    onActiveChanged: resetView()
    Component.onCompleted: {
        popup.window.setView(frame)
        resetView()
    }

    /// Scrolls to the top and sets the keyboard focus each time the popup opens.
    function resetView() {
        if (!active)
            return
        const itemToFocus = firstFocus && (popup.takesKeys || !(firstFocus instanceof GPressable)) ? firstFocus : root
        frame.scrollToTop()
        itemToFocus.focus = true
    }

    Connections {
        target: root.popup
        function onReplaced() { root.resetView() }
    }
    // Shows a focus ring if Enter clicks another button than the main button, because players may not expect that.
    Binding {
        readonly property GButton button: root.firstFocus as GButton

        target: button
        property: "showFocus"
        value: true
        when: button !== null && button.activeFocus && button.kind !== "main" && !Theme.phone
    }
    GPopupFrame {
        id: frame
        x: root.inCorner ? root.width - width - Theme.gap : Math.round((root.width - width) / 2)
        y: root.inCorner ? Theme.gap : Math.round((root.height - height) / 2)
        transformOrigin: root.inCorner ? Item.TopRight : Item.Center
        width: Math.min(root.frameWidth, root.width - Theme.groupGap)
        maxHeight: Math.min(640, root.height - Theme.groupGap)
        close: root.popup.close
    }
}
