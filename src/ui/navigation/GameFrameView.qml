pragma ComponentBehavior: Bound
import QtQuick
import Game.ui

Item {
    id: view
    required property GameFrame viewModel

    readonly property NavigationManager navigation: viewModel.navigation as NavigationManager
    readonly property ContentPage page: navigation.activePage
    readonly property bool showsFrame: navigation.navigationPanel.visible
    readonly property bool showsPanel: showsFrame && (!page || page.showsSidePanel)

    // A wide window shows more columns of the inventory. The remaining width is divided between the left and right
    // edge.
    readonly property int slotStep: 66
    readonly property int extraColumns: Theme.phone ? 0 : Math.max(0, Math.min(3, Math.floor((width - 1280) / slotStep)))
    readonly property int sideMargin: Theme.phone ? 0 : Math.max(0, (width - 1280 - extraColumns * slotStep) / 2)
    readonly property int barHeight: Theme.phone ? 0 : 56
    readonly property int barWidth: Theme.phone ? 60 : 208
    readonly property int sideWidth: Theme.phone ? 260 : 360 + extraColumns * slotStep
    readonly property int gap: Theme.phone ? 8 : 16

    readonly property ContentPage openPage: showsFrame && visible ? page : null
    readonly property Item focusedItem: Window.activeFocusItem
    readonly property bool focusIsHidden: focusedItem !== null && !focusedItem.visible && !isInPopup(focusedItem)
    property bool needsFocus: false ///< the open page has not received the keyboard focus yet

    onOpenPageChanged: requestFocus()
    onFocusIsHiddenChanged: if (focusIsHidden) requestFocus() // the focused item of the page was hidden
    onFocusedItemChanged: if (needsFocus) focusTimer.start()

    // Handles the Tab key if the focused item is not a control, for example because the focused button was destroyed.
    // Focuses the next control after this item. By default, Qt would focus the first control of the window.
    Keys.onTabPressed: focusedItem.nextItemInFocusChain(true).forceActiveFocus(Qt.TabFocusReason)
    Keys.onBacktabPressed: focusedItem.nextItemInFocusChain(false).forceActiveFocus(Qt.BacktabFocusReason)

    // Focuses the page in the next frame, because its view may not exist yet.
    Timer { id: focusTimer; interval: 0; onTriggered: view.focusPage() }

    function requestFocus() {
        needsFocus = openPage !== null
        focusTimer.start()
    }
    /// Moves the keyboard focus to the opened page, so that the player need not tab through the navigation first. Does
    /// nothing while a popup has the focus, or if the page has focused an item itself.
    function focusPage() {
        if (!needsFocus || isInPopup(focusedItem))
            return
        needsFocus = false
        if (focusedItem?.visible && isInPage(focusedItem))
            return
        const first = focusStart.nextItemInFocusChain(true)
        const usesKeyboard = (focusedItem as GPressable)?.visualFocus ?? false
        if (usesKeyboard && isInPage(first))
            first.forceActiveFocus(Qt.TabFocusReason)
        else
            focusStart.forceActiveFocus(Qt.OtherFocusReason)
    }
    function isInPopup(item: Item): bool {
        while (item && !(item instanceof GFocusKeeper))
            item = item.parent
        return item !== null
    }
    function isInPage(item: Item): bool {
        while (item && item.parent !== view)
            item = item.parent
        return (item as ViewLayer)?.viewModel === page
    }

    Rectangle {
        visible: view.showsFrame && !Theme.phone
        width: parent.width
        height: view.barHeight
        color: Theme.topBar

        GLine { width: parent.width; height: 1; y: parent.height - 1 }
        GIcon { x: view.sideMargin + 18; y: 14; name: "old-lantern"; iconPalette: "honey"; size: 28 }
        GText { x: view.sideMargin + 54; y: 11; text: "Skarvelin"; font: Theme.title }
    }

    // The game's header. On a phone it is part of the visible page or of the side panel, because there is no top bar.
    Item {
        id: header

        readonly property GHeaderPlace phoneHeaderArea: Theme.headerPlace as GHeaderPlace
        readonly property bool isStacked: phoneHeaderArea !== null && !phoneHeaderArea.isWide
        /// In a wide header on a phone, the space for the activity banner ends at this x position.
        readonly property int activityEnd: width - (phoneHeaderArea ? 240 : 0)

        parent: phoneHeaderArea ? phoneHeaderArea : view // the QML compiler takes `phoneHeaderArea ?? view` for null
        z: 1 // above the side panel, although declared earlier, for the Tab order
        visible: view.showsFrame && (phoneHeaderArea !== null || !Theme.phone)
        x: phoneHeaderArea ? 0 : pagePanel.x
        width: phoneHeaderArea ? phoneHeaderArea.width : sidePanel.x + sidePanel.width - x
        height: phoneHeaderArea ? phoneHeaderArea.height : view.barHeight

        Rectangle {
            visible: header.phoneHeaderArea !== null && !header.isStacked
            x: header.activityEnd - 8
            width: parent.width - x
            height: parent.height
            radius: Theme.radius
            color: Qt.alpha(Theme.topBar, 0.85)
        }
        // The player's current activity has the same position on every page.
        Item {
            id: activity
            x: !header.phoneHeaderArea ? 192 : header.isStacked ? 0 : header.activityEnd - width - 16
            y: !header.phoneHeaderArea ? 5 : header.isStacked ? 48 : 19
            width: !header.phoneHeaderArea ? 300 : header.isStacked ? parent.width : Math.min(240, header.activityEnd - 16)
            height: 46

            Repeater {
                model: view.viewModel.activity
                RowLayer { anchors.fill: parent }
            }
        }
        Column {
            id: status
            x: header.phoneHeaderArea && !header.isStacked ? header.activityEnd : 0
            y: !header.phoneHeaderArea ? (view.barHeight - height) / 2 : header.isStacked ? 100 : 46
            width: header.phoneHeaderArea ? parent.width - x - (header.isStacked ? 0 : 8) : buttons.x - Theme.groupGap

            Repeater {
                model: view.viewModel.status
                RowLayer { width: status.width }
            }
        }
        // Aligns the icons with the panel's content. The buttons are larger than their icons.
        Row {
            id: buttons
            x: header.width - width + (!header.phoneHeaderArea ? 4 : header.isStacked ? 12 : 2)
            y: !header.phoneHeaderArea ? (view.barHeight - height) / 2 : header.isStacked ? 4 : 2
            spacing: header.phoneHeaderArea ? 0 : 4

            Repeater {
                model: view.viewModel.header
                RowLayer {}
            }
        }
    }

    ViewLayer {
        viewModel: view.navigation
        y: view.barHeight
        width: view.sideMargin + view.barWidth
        height: parent.height - y
    }

    GPanel {
        id: pagePanel
        visible: view.showsFrame
        x: view.sideMargin + view.barWidth + view.gap
        y: view.barHeight + Theme.gap
        width: (view.showsPanel ? sidePanel.x : parent.width - view.sideMargin) - view.gap - x
        height: parent.height - y - Theme.gap
    }
    // Has the keyboard focus after a page was opened, so that no key activates a control of the page by accident.
    Item { id: focusStart }
    Repeater {
        model: view.navigation.contentPages
        RowLayer {
            // A hidden page keeps its size. Otherwise, resizing the window would lay out all pages that were ever
            // opened.
            readonly property bool isHidden: item !== null && !shown

            x: view.showsFrame ? pagePanel.x : 0
            y: view.showsFrame ? pagePanel.y : 0
            width: isHidden ? width : view.showsFrame ? pagePanel.width : view.width
            height: isHidden ? height : view.showsFrame ? pagePanel.height : view.height
        }
    }

    GPanel {
        id: sidePanel
        visible: view.showsPanel
        x: parent.width - view.sideMargin - view.gap - width
        y: pagePanel.y
        width: view.sideWidth
        height: pagePanel.height

        GHeaderPlace {
            id: panelHeader
            x: 10
            width: parent.width - 20
        }
        Repeater {
            model: view.viewModel.sidePanel
            RowLayer {
                anchors { fill: parent; topMargin: Theme.phone ? panelHeader.height : 0 }
            }
        }
    }
}
