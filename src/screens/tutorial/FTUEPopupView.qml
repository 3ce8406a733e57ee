pragma ComponentBehavior: Bound
import QtQuick
import Game.tutorial
import Game.ui

/// Darkens the game except for the highlighted areas, and places the guide where it covers none of them.
Item {
    id: view
    required property FTUEPopup screen

    readonly property TutorialHighlightableObject target: screen.target
    readonly property rect highlight: target.highlightedArea
    readonly property bool inFront: screen.popups.modal === screen
    readonly property Item focused: Window.activeFocusItem
    readonly property Item first: screen.startTutorial.visible ? start : screen.endTutorial.visible ? end : spot

    /// Keeps the guide in place until the next target is highlighted.
    property rect lastHighlight

    focus: true
    onHighlightChanged: if (highlight.width > 0) lastHighlight = highlight
    onFirstChanged: takeKeyboard()
    // Takes the keyboard focus back from a page that has just opened, such as a fight.
    onFocusedChanged: if (inFront && focused && !containsItem(focused)) later.start()

    Timer { id: later; interval: 0; onTriggered: view.takeKeyboard() }

    Connections {
        target: view.Window.window
        function onAfterAnimating() { view.screen.measure() }
    }

    GBlocker {} // Blocks all clicks, also in the highlighted areas.
    GDimming {
        anchors { fill: parent; bottomMargin: Theme.gap - Theme.messages } // Also covers the message bar.
        holes: view.allWithMargin(view.screen.holes)
    }

    GPressable {
        id: spot
        readonly property rect place: view.withMargin(view.highlight, 4)
        property string reached ///< The guide's text when the Tab key last selected the target

        widget: view.target
        x: place.x
        y: place.y
        width: view.highlight.width > 0 ? place.width : 0
        height: view.highlight.width > 0 ? place.height : 0
        containmentMask: null
        Accessible.name: words.plain

        // Selects the target with the first press of Tab in each step. The next item in the focus order would end the
        // tutorial.
        Keys.onTabPressed: event => {
            event.accepted = reached !== words.plain
            reached = words.plain
            focusReason = Qt.TabFocusReason
        }

        Rectangle {
            anchors.fill: parent
            radius: Theme.tileRadius
            color: Qt.alpha(Theme.guide, spot.down ? 0.4 : view.target.tinted ? 0.25 : 0)
            border { width: spot.width > 0 ? 3 : 0; color: Theme.guide }
        }
        GFocusRing { visible: spot.showFocus; around: Theme.tileRadius }
    }

    GPanel {
        id: progress
        readonly property point place: view.findFreePosition(width, height, [
            Qt.point(view.width - width - Theme.gap, Theme.gap),
            Qt.point((view.width - width) / 2, Theme.gap),
            Qt.point(Theme.gap, Theme.gap)], view.screen.holes)

        visible: view.screen.window.visible && view.screen.skipTutorial.visible
        x: place.x
        y: place.y
        width: (stage.visible ? stage.implicitWidth + 20 : 0) + skip.width + 8
        height: 52

        GText { id: stage; x: 14; anchors.verticalCenter: parent.verticalCenter; widget: view.screen.currentStage; font: Theme.small; tone: Theme.muted }
        GButton { id: skip; anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter } widget: view.screen.skipTutorial; text: qsTr("skip_tutorial") }
    }

    Item {
        id: guide
        readonly property rect taken: Qt.rect(progress.x, progress.y, progress.width, progress.height)
        readonly property point place: view.findFreePosition(width, height, view.positionsBeside(width, height), [taken, ...view.screen.holes])

        visible: view.screen.window.visible
        x: place.x
        y: place.y
        width: bubble.x + bubble.width
        height: Math.max(figure.height, bubble.height)

        Item {
            id: figure
            visible: view.screen.character.visible
            y: guide.height - height
            width: Theme.phone ? 68 : 92
            height: Theme.phone ? 80 : 108

            GIcon { anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom } name: "guide beard"; size: parent.width * 0.78 }
            GIcon { anchors.horizontalCenter: parent.horizontalCenter; name: "guide hat"; size: parent.width * 0.74 }
        }
        GPanel {
            id: bubble
            visible: view.screen.speechBubble.visible
            x: figure.width + 12
            width: Theme.phone ? 290 : 340
            height: content.height + 28
            edge: Theme.guide

            Accessible.role: Accessible.AlertMessage
            Accessible.name: words.plain

            GIcon { x: -13; y: Math.max((parent.height - height) / 2, parent.height - 40); rotation: 90; name: "pointer"; size: 16; color: Theme.guide }
            Column {
                id: content
                x: 16
                y: 14
                width: parent.width - 32
                spacing: 12

                GText { id: words; width: content.width; widget: view.screen.speechBubble; wrapMode: Text.Wrap; spoken: false }
                Row {
                    spacing: Theme.gap
                    visible: view.first !== spot

                    GButton { id: start; widget: view.screen.startTutorial; kind: "main"; text: qsTr("start_tutorial") }
                    GButton { widget: view.screen.declineTutorial; height: 52; text: qsTr("decline_tutorial") }
                    GButton { id: end; widget: view.screen.endTutorial; kind: "main"; text: qsTr("end_tutorial") }
                }
            }
        }
    }

    GBlocker { visible: !view.inFront } // A message or dialog above has to be closed first.

    function containsItem(item: Item): bool {
        while (item && item !== view)
            item = item.parent
        return item !== null
    }
    function takeKeyboard() {
        first.focus = true // Gets the focus when a dialog above closes.
        if (inFront)
            first.forceActiveFocus((focused as GPressable)?.visualFocus ? Qt.TabFocusReason : Qt.PopupFocusReason)
    }

    function withMargin(place: rect, margin: int): rect {
        return Qt.rect(Math.round(place.x) - margin, Math.round(place.y) - margin,
            Math.round(place.width) + 2 * margin, Math.round(place.height) + 2 * margin)
    }
    function allWithMargin(places: var): var {
        return places.map(place => withMargin(place, 4))
    }
    /// Returns positions beside the target for an item of this size, the nearest first, or the centre of the window if
    /// there is no target.
    function positionsBeside(width: real, height: real): var {
        const place = lastHighlight
        const gap = 20
        if (first !== spot || place.width <= 0)
            return [Qt.point((view.width - width) / 2, (view.height - height) / 2)]
        const x = inside(place.x + (place.width - width) / 2, width, view.width)
        const y = inside(place.y + (place.height - height) / 2, height, view.height)
        const spots = [Qt.point(place.right + gap, y), Qt.point(x, place.bottom + gap), Qt.point(x, place.top - gap - height),
            Qt.point(place.left - gap - width, y)]
        for (const left of [true, false])
            for (const top of [false, true])
                spots.push(Qt.point(left ? Theme.gap : view.width - width - Theme.gap, top ? Theme.gap : view.height - height - Theme.gap))
        return spots
    }
    function inside(start: real, size: real, room: real): real {
        return Math.max(Theme.gap, Math.min(room - size - Theme.gap, start))
    }
    /// Returns the first position where the item is inside the window and does not overlap the `occupied` areas, or the
    /// first position if none fits.
    function findFreePosition(width: real, height: real, places: var, taken: var): point {
        const fits = place => place.x >= 0 && place.y >= 0 && place.x + width <= view.width && place.y + height <= view.height
            && taken.every(other => place.x + width <= other.left || place.x >= other.right || place.y + height <= other.top || place.y >= other.bottom)
        return places.find(fits) ?? places[0]
    }
}
