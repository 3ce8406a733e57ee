pragma ComponentBehavior: Bound
import QtQuick
import Game.ui

/// A list of standings, best first.
GList {
    id: list
    delegate: RowLayer { width: list.availableWidth }
    Accessible.name: qsTr("clan_cup")
}
