import QtQuick
import Game.ui

Item {
    id: view
    property bool fighting: false
    property bool raiding: false
    readonly property string place: Theme.gainsParent ? Theme.gainsParent.objectName : ""

    GGains { objectName: "header"; visible: !view.fighting }
    Item {
        visible: view.fighting
        GGains { objectName: "fight" }
    }
    GGains { objectName: "raid"; visible: view.raiding }
}
