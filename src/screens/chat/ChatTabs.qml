pragma ComponentBehavior: Bound
import QtQuick
import Game.chat
import Game.ui

/// The tabs of the chat. If they do not fit, the player can scroll them with arrow buttons, the mouse wheel
/// or by touch. An arrow is marked if there are unread messages in its direction.
Item {
    id: view
    required property ChatboxPopup viewModel

    readonly property bool needsScrolling: tabs.implicitWidth > width
    property Item followed: null ///< The tab that stays visible until the player scrolls.

    implicitHeight: 41
    onVisibleChanged: if (visible) followSelected()

    GLine { y: 40; width: parent.width; height: 1 }
    Flickable {
        id: strip
        x: view.needsScrolling ? 36 : 0 // Leaves space for the arrow buttons.
        width: parent.width - 2 * x
        height: parent.height
        contentWidth: tabs.implicitWidth
        contentHeight: height
        interactive: view.needsScrolling
        clip: interactive
        boundsBehavior: Flickable.StopAtBounds
        onMovementStarted: view.followed = null
        onWidthChanged: revealTimer.start()
        onContentWidthChanged: revealTimer.start()

        GTabs {
            id: tabs
            Repeater {
                id: tabRepeater
                model: view.viewModel.channels
                ChatTabButton {
                    readonly property bool gotWhisper: row.leave.visible && text === view.viewModel.whisperReceiver.text

                    onActiveFocusChanged: if (activeFocus) view.reveal(this)
                    onSelectedChanged: if (selected) view.follow(this)
                    // Shows where a private message has gone. When the player types again, shows the selected tab, which gets
                    // the new text.
                    onGotWhisperChanged: gotWhisper ? view.follow(this) : view.followSelected()
                }
            }
        }
    }
    Repeater {
        model: [-1, 1]

        GButton {
            id: arrow
            required property int modelData
            readonly property bool pointsLeft: modelData < 0

            visible: view.needsScrolling
            enabled: pointsLeft ? strip.contentX > 0 : strip.contentX < strip.contentWidth - strip.width
            x: pointsLeft ? 0 : view.width - width
            width: 28
            height: 40
            kind: "icon"
            icon.name: pointsLeft ? "chevron-left" : "chevron-right"
            text: pointsLeft ? qsTr("tabs_before") : qsTr("tabs_after")
            focusPolicy: Qt.NoFocus // The Tab key moves between the tabs and skips the arrows.
            onClicked: view.scroll(modelData * strip.width / 2)

            ChatMark {
                readonly property var unread: view.unreadBeyond(arrow.pointsLeft)

                x: 16
                visible: unread.length > 0
                whisper: unread.some(row => row.leave.visible)
            }
        }
    }
    // Scrolls when all tabs have their final positions.
    Timer { id: revealTimer; interval: 0; onTriggered: if (view.followed) view.reveal(view.followed) }
    WheelHandler {
        enabled: view.needsScrolling
        onWheel: event => view.scroll(-event.angleDelta.y)
    }

    function follow(tab: Item) {
        followed = tab
        revealTimer.start()
    }
    function followSelected() {
        for (let i = 0; i < tabRepeater.count; ++i) {
            const tab = tabRepeater.itemAt(i) as ChatTabButton
            if (tab?.selected)
                follow(tab)
        }
    }
    function scroll(distance: real) {
        followed = null
        strip.contentX = Math.max(0, Math.min(strip.contentWidth - strip.width, strip.contentX + distance))
    }
    function reveal(tab: Item) {
        strip.contentX = Math.max(0, tab.x + tab.width - strip.width, Math.min(tab.x, strip.contentX))
    }
    function unreadBeyond(before: bool): var {
        const unread = []
        for (let i = 0; i < tabRepeater.count; ++i) {
            const tab = tabRepeater.itemAt(i) as ChatTabButton
            const isBeyond = before ? tab?.x < strip.contentX : tab?.x + tab?.width > strip.contentX + strip.width
            if (isBeyond && tab.row.mark.visible)
                unread.push(tab.row)
        }
        return unread
    }
}
