import QtQuick
import Game.account
import Game.ui

/// A line of the list. There is nothing to press.
Item {
    id: view
    required property AchievementEntry screen

    implicitHeight: 54
    Accessible.role: Accessible.ListItem
    Accessible.name: Theme.spoken([name.plain, info.plain, date.plain])

    GIcon { x: 4; anchors.verticalCenter: parent.verticalCenter; name: view.screen.achievement.icon; size: 34 }
    Column {
        x: 50
        anchors.verticalCenter: parent.verticalCenter
        width: date.x - x - Theme.gap

        GText { id: name; width: parent.width; widget: view.screen.achievement; font: Theme.bold; Accessible.ignored: true }
        GText { id: info; width: parent.width; widget: view.screen.howEarned; font: Theme.note; tone: Theme.muted; Accessible.ignored: true }
    }
    GText {
        id: date
        anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
        widget: view.screen.date
        font: Theme.note
        tone: Theme.soft
        Accessible.ignored: true
    }
    Rectangle { y: parent.height - 1; width: parent.width; height: 1; color: Theme.offLine }
}
