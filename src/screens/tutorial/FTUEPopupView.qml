pragma ComponentBehavior: Bound
import QtQuick
import Game.tutorial
import Game.ui

/// Darkens the game except for the highlighted areas. Places the tutorial's character and speech bubble where they
/// cover none of these areas.
Item {
    id: view
    required property FTUEPopup viewModel

    readonly property TutorialHighlightableObject target: viewModel.target
    readonly property rect highlight: target.highlightedArea
    readonly property bool isInFront: viewModel.popups.modal === viewModel
    readonly property Item focused: Window.activeFocusItem
    /// False if the tutorial only shows a text, at its start and at its end.
    readonly property bool hasTarget: !viewModel.startTutorial.visible && !viewModel.endTutorial.visible
    readonly property Item defaultButton: viewModel.startTutorial.visible ? startButton : viewModel.endTutorial.visible ? endButton : targetButton

    /// The area that was highlighted last. The character and the speech bubble stay beside it until the next target is
    /// highlighted.
    property rect lastHighlight

    focus: true
    onHighlightChanged: if (highlight.width > 0) lastHighlight = highlight
    onDefaultButtonChanged: takeFocus()
    // Takes the keyboard focus back from a page that has just opened, such as a fight.
    onFocusedChanged: if (isInFront && focused && !containsItem(focused)) focusTimer.start()

    Timer { id: focusTimer; interval: 0; onTriggered: view.takeFocus() }

    Connections {
        target: view.Window.window
        function onAfterAnimating() { view.viewModel.updateHoles() }
    }

    GBlocker {} // Blocks all clicks, also in the highlighted areas.
    GDimming {
        anchors { fill: parent; bottomMargin: Theme.gap - Theme.messageBarHeight } // Also covers the message bar.
        holes: view.allWithMargin(view.viewModel.holes)
    }

    GPressable {
        id: targetButton
        readonly property rect area: view.withMargin(view.highlight, 4)
        property string textAtLastTab ///< The step's text when Tab was last pressed, to detect a new step.

        widget: view.target
        x: area.x
        y: area.y
        width: view.highlight.width > 0 ? area.width : 0
        height: view.highlight.width > 0 ? area.height : 0
        containmentMask: null
        Accessible.name: guideText.plainText

        // The first press of Tab in each step only shows the focus ring of the highlighted widget. The next one moves
        // the focus.
        Keys.onTabPressed: event => {
            event.accepted = textAtLastTab !== guideText.plainText
            textAtLastTab = guideText.plainText
            focusReason = Qt.TabFocusReason
        }

        Rectangle {
            anchors.fill: parent
            radius: Theme.tileRadius
            color: Qt.alpha(Theme.tutorial, targetButton.down ? 0.4 : view.target.tinted ? 0.25 : 0)
            border { width: targetButton.width > 0 ? 3 : 0; color: Theme.tutorial }
        }
        GFocusRing { visible: targetButton.showFocus; cornerRadius: Theme.tileRadius }
    }

    GPanel {
        id: progress
        readonly property point freePosition: view.findFreePosition(width, height, [
            Qt.point(view.width - width - Theme.gap, Theme.gap),
            Qt.point((view.width - width) / 2, Theme.gap),
            Qt.point(Theme.gap, Theme.gap)], view.viewModel.holes)

        visible: view.viewModel.window.visible && view.viewModel.skipTutorial.visible
        x: freePosition.x
        y: freePosition.y
        width: stage.implicitWidth + skipButton.width + 28
        height: 52

        GText { id: stage; x: 14; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.currentStage; font: Theme.small; textColor: Theme.muted }
        GButton { id: skipButton; anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter } widget: view.viewModel.skipTutorial; text: qsTr("skip_tutorial") }
    }

    Item {
        id: guide
        readonly property rect progressArea: Qt.rect(progress.x, progress.y, progress.width, progress.height)
        readonly property point freePosition: view.findFreePosition(width, height, view.positionsBeside(width, height), [progressArea, ...view.viewModel.holes])

        visible: view.viewModel.window.visible
        x: freePosition.x
        y: freePosition.y
        width: bubble.x + bubble.width
        height: Math.max(guidePicture.height, bubble.height)

        Item {
            id: guidePicture
            visible: view.viewModel.character.visible
            y: guide.height - height
            width: Theme.phone ? 68 : 92
            height: Theme.phone ? 80 : 108

            GIcon { anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom } name: "guide beard"; size: parent.width * 0.78 }
            GIcon { anchors.horizontalCenter: parent.horizontalCenter; name: "guide hat"; size: parent.width * 0.74 }
        }
        GPanel {
            id: bubble
            visible: view.viewModel.speechBubble.visible
            x: guidePicture.width + 12
            width: Theme.phone ? 290 : 340
            height: content.height + 28
            borderColor: Theme.tutorial

            Accessible.role: Accessible.AlertMessage
            Accessible.name: guideText.plainText

            GIcon { x: -13; y: Math.max((parent.height - height) / 2, parent.height - 40); rotation: 90; name: "pointer"; size: 16; color: Theme.tutorial }
            Column {
                id: content
                x: 16
                y: 14
                width: parent.width - 32
                spacing: 12

                GText { id: guideText; width: content.width; widget: view.viewModel.speechBubble; wrapMode: Text.Wrap; readAloud: false }
                Row {
                    spacing: Theme.gap
                    visible: !view.hasTarget

                    GButton { id: startButton; widget: view.viewModel.startTutorial; kind: "main"; text: qsTr("start_tutorial") }
                    GButton { widget: view.viewModel.declineTutorial; height: 52; text: qsTr("decline_tutorial") }
                    GButton { id: endButton; widget: view.viewModel.endTutorial; kind: "main"; text: qsTr("end_tutorial") }
                }
            }
        }
    }

    GBlocker { visible: !view.isInFront } // A message or dialog above has to be closed first.

    function containsItem(item: Item): bool {
        while (item && item !== view)
            item = item.parent
        return item !== null
    }
    function takeFocus() {
        defaultButton.focus = true // Gets the focus when a dialog above closes.
        if (isInFront)
            defaultButton.forceActiveFocus((focused as GPressable)?.visualFocus ? Qt.TabFocusReason : Qt.PopupFocusReason)
    }

    function withMargin(area: rect, margin: int): rect {
        return Qt.rect(Math.round(area.x) - margin, Math.round(area.y) - margin,
            Math.round(area.width) + 2 * margin, Math.round(area.height) + 2 * margin)
    }
    function allWithMargin(areas: var): var {
        return areas.map(area => withMargin(area, 4))
    }
    /// Returns positions beside the target for an item of this size, the nearest first, or the centre of the window if
    /// there is no target.
    function positionsBeside(width: real, height: real): var {
        const target = lastHighlight
        const gap = 20
        if (!hasTarget || target.width <= 0)
            return [Qt.point((view.width - width) / 2, (view.height - height) / 2)]
        const x = clampToWindow(target.x + (target.width - width) / 2, width, view.width)
        const y = clampToWindow(target.y + (target.height - height) / 2, height, view.height)
        const positions = [Qt.point(target.right + gap, y), Qt.point(x, target.bottom + gap), Qt.point(x, target.top - gap - height),
            Qt.point(target.left - gap - width, y)]
        for (const left of [true, false])
            for (const top of [false, true])
                positions.push(Qt.point(left ? Theme.gap : view.width - width - Theme.gap, top ? Theme.gap : view.height - height - Theme.gap))
        return positions
    }
    function clampToWindow(start: real, size: real, windowSize: real): real {
        return Math.max(Theme.gap, Math.min(windowSize - size - Theme.gap, start))
    }
    /// Returns the first position where the item is inside the window and does not overlap the `occupied` areas, or the
    /// first position if none fits.
    function findFreePosition(width: real, height: real, positions: var, occupied: var): point {
        const isFree = position => position.x >= 0 && position.y >= 0 && position.x + width <= view.width && position.y + height <= view.height
            && occupied.every(area => position.x + width <= area.left || position.x >= area.right || position.y + height <= area.top || position.y >= area.bottom)
        return positions.find(isFree) ?? positions[0]
    }
}
