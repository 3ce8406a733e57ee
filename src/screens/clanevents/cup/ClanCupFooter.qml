import QtQuick
import Game.clanevents
import Game.ui

/// The row below a list of standings: the age of the data, and a button that switches between the current and
/// the previous cup.
Item {
    id: footer
    required property ClanCupTab tab

    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
    height: switchButton.height

    GText {
        anchors { left: parent.left; right: switchButton.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        widget: footer.tab.lastDataRetrievalTime
        font: Theme.note
        textColor: Theme.muted
    }
    GButton { id: switchButton; anchors.right: parent.right; widget: footer.tab.previousCup; icon.name: "time" }
}
