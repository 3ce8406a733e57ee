pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Game.ui

/// The tabs at the left edge, with an arrow at both ends; on a phone a rail of icons.
Item {
    id: view
    required property NavigationManager screen

    readonly property Widget panel: screen.navigationPanel
    readonly property int ends: Theme.phone ? 21 : 24 ///< for each arrow; in a small window whole entries stand between them

    visible: panel.visible

    Item {
        width: parent.width
        height: parent.height
        x: (view.panel.value - 1) * width
        Behavior on x { NumberAnimation { duration: view.panel.seconds * 1000; easing.type: Easing.OutCubic } }

        Rectangle {
            width: parent.width
            height: parent.height - Theme.gap + Theme.messages // down to the window's edge
            color: Theme.nav

            GLine { anchors.right: parent.right; width: 1; height: parent.height }
        }

        // Behind the entries, or the room that a finger gets around an arrow would be taken from them.
        NavigationArrow {
            widget: view.screen.up
            text: qsTr("scroll_up")
            icon.name: "chevron-up"
            useful: tabs.contentY > 0
            anchors { horizontalCenter: tabs.horizontalCenter; top: all.bottom }
        }
        NavigationArrow {
            widget: view.screen.down
            text: qsTr("scroll_down")
            icon.name: "chevron-down"
            useful: tabs.contentY < tabs.contentHeight - tabs.height
            anchors { horizontalCenter: tabs.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.gap }
        }
        GNavEntry {
            id: all
            widget: view.screen.allActivities
            icon.name: "activities"
            text: qsTr("all_activities")
            Accessible.role: Accessible.Button
            Accessible.checkable: false
            anchors { horizontalCenter: tabs.horizontalCenter; top: parent.top; topMargin: Theme.phone ? 0 : Theme.gap }
            width: tabs.width - 8
        }
        GScroll {
            id: tabs
            widget: view.screen.tabScroll
            T.ScrollBar.vertical: null // the arrows say enough
            anchors { right: parent.right; top: all.bottom; bottom: parent.bottom; rightMargin: Theme.phone ? 0 : 4; topMargin: view.ends; bottomMargin: view.ends + Theme.gap }
            width: Theme.phone ? 60 : 200

            GTabColumn {
                padding: 4 // for the focus ring
                Repeater {
                    model: view.screen.tabs
                    GNavEntry {
                        required property NavigationTab row
                        widget: row.button
                        text: row.name.text
                        atWork: row.atWork.visible
                        width: tabs.width - 8
                        focusPolicy: selected || activeFocus ? Qt.TabFocus : Qt.NoFocus // one stop for Tab
                        onSelectedChanged: if (selected) tabs.reveal(this) // a quest may have opened its page
                    }
                }
            }
        }
    }
}
