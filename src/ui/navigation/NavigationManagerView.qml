pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Game.ui

/// The tabs at the left edge of the window, with an arrow at both ends. On a phone, the tabs show only icons.
Item {
    id: view
    required property NavigationManager viewModel

    readonly property Widget panel: viewModel.navigationPanel
    /// Height of the arrow buttons that scroll the tabs. Chosen so that no tab is cut off between the arrows in a small
    /// window.
    readonly property int arrowHeight: Theme.phone ? 21 : 24

    visible: panel.visible

    Item {
        width: parent.width
        height: parent.height
        x: (view.panel.value - 1) * width
        Behavior on x { NumberAnimation { duration: view.panel.animationSeconds * 1000; easing.type: Easing.OutCubic } }

        Rectangle {
            width: parent.width
            height: parent.height - Theme.gap + Theme.messageBarHeight // down to the bottom of the window
            color: Theme.navigation

            GLine { anchors.right: parent.right; width: 1; height: parent.height }
        }

        // Declared before the tabs, so that the touch area of an arrow does not cover the tab beside it.
        NavigationArrow {
            widget: view.viewModel.up
            text: qsTr("scroll_up")
            icon.name: "chevron-up"
            canScroll: tabs.contentY > 0
            anchors { horizontalCenter: tabs.horizontalCenter; top: allActivities.bottom }
        }
        NavigationArrow {
            widget: view.viewModel.down
            text: qsTr("scroll_down")
            icon.name: "chevron-down"
            canScroll: tabs.contentY < tabs.contentHeight - tabs.height
            anchors { horizontalCenter: tabs.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.gap }
        }
        GNavEntry {
            id: allActivities
            widget: view.viewModel.allActivities
            icon.name: "activities"
            text: qsTr("all_activities")
            Accessible.role: Accessible.Button
            Accessible.checkable: false
            anchors { horizontalCenter: tabs.horizontalCenter; top: parent.top; topMargin: Theme.phone ? 0 : Theme.gap }
            width: tabs.width - 8
        }
        GScroll {
            id: tabs
            widget: view.viewModel.tabScroll
            T.ScrollBar.vertical: null // the arrows replace the scroll bar
            anchors { right: parent.right; top: allActivities.bottom; bottom: parent.bottom; rightMargin: Theme.phone ? 0 : 4; topMargin: view.arrowHeight; bottomMargin: view.arrowHeight + Theme.gap }
            width: Theme.phone ? 60 : 200

            GTabColumn {
                padding: 4 // space for the focus ring
                Repeater {
                    model: view.viewModel.tabs
                    GNavEntry {
                        required property NavigationTab row
                        widget: row.button
                        text: row.name.text
                        running: row.running.visible
                        width: tabs.width - 8
                        // The Tab key reaches only the selected tab. The arrow keys reach the others.
                        focusPolicy: selected || activeFocus ? Qt.TabFocus : Qt.NoFocus
                        // Scrolls to the selected tab, because the tab may be outside the visible area. For example, a
                        // quest can open the tab's page.
                        onSelectedChanged: if (selected) tabs.reveal(this)
                    }
                }
            }
        }
    }
}
