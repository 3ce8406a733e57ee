import QtQuick
import Game.clanevents
import Game.ui

/// The row below a list of standings: the age of the data, and a button that switches between the current and
/// the previous cup.
Item {
    id: foot
    required property ClanCupTab tab

    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
    height: other.height

    GText {
        anchors { left: parent.left; right: other.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        widget: foot.tab.lastDataRetrievalTime
        font: Theme.note
        tone: Theme.muted
    }
    GButton { id: other; anchors.right: parent.right; widget: foot.tab.previousCup; icon.name: "time" }
}
