pragma ComponentBehavior: Bound
import QtQuick
import Game.ui

/// Standings, the best first.
GList {
    id: list
    delegate: RowLayer { width: list.inside }
    Accessible.name: qsTr("clan_cup")
}
