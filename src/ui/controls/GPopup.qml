import QtQuick
import Game.ui

/// The root of a popup's view: a frame in the middle of the window that grows, shrinks and closes with
/// the popup. One item goes inside; it gets the width and says its `implicitHeight`.
Item {
    id: root

    required property BaseHardPopup popup
    property int frameWidth: 520 ///< 372 for a question, 760 for a list, 960 for a big table
    property bool cornered: false ///< in the upper right corner, as a menu, instead of in the middle
    /// Has the keyboard at every opening: the safe action, or the first field. In a popup that nobody has asked for
    /// no button has it, or a key that was meant for something else would press that.
    property Item firstFocus: null
    property alias title: frame.title
    property alias caption: frame.caption
    property alias icon: frame.icon
    property alias tone: frame.tone
    property alias closable: frame.closable
    default property alias content: frame.content
    property alias foot: frame.foot ///< stays in sight while the content scrolls: the popup's buttons

    /// The most that the content can have without scrolling.
    readonly property int room: frame.room
    readonly property bool active: popup.active

    focus: true
    onActiveChanged: begin()
    Component.onCompleted: {
        popup.window.drawnBy(frame)
        begin()
    }

    /// At the top, whatever the player did there last time.
    function begin() {
        if (!active)
            return
        const first = firstFocus && (popup.takesKeys || !(firstFocus instanceof GPressable)) ? firstFocus : root
        frame.scrollToTop()
        first.focus = true
    }

    Connections {
        target: root.popup
        function onReplaced() { root.begin() }
    }
    // Enter is expected to press the lit button. Where it would press another one, the ring says so at once.
    Binding {
        readonly property GButton button: root.firstFocus as GButton

        target: button
        property: "showFocus"
        value: true
        when: button !== null && button.activeFocus && button.kind !== "main" && !Theme.phone
    }
    GPopupFrame {
        id: frame
        x: root.cornered ? root.width - width - Theme.gap : Math.round((root.width - width) / 2)
        y: root.cornered ? Theme.gap : Math.round((root.height - height) / 2)
        transformOrigin: root.cornered ? Item.TopRight : Item.Center
        width: Math.min(root.frameWidth, root.width - Theme.groupGap)
        highest: Math.min(640, root.height - Theme.groupGap)
        close: root.popup.close
    }
}
