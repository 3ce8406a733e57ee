import QtQuick
import Game.ui

/// The head of a page: a strip of the coast with the page's icon, title and, for a skill, its level.
Item {
    id: header

    property string backdrop: "coast"
    property string icon
    property string title
    property string level
    property string experience
    property Widget progress: null
    property real value: progress ? progress.value : -1 ///< below 0: no bar

    implicitWidth: 648
    implicitHeight: 84

    Accessible.role: Accessible.Heading
    Accessible.name: Theme.spoken([title, level, experience])

    GBackdrop { anchors.fill: parent; name: header.backdrop; strip: true }
    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: "transparent"
        border { width: 1; color: Theme.line }
    }
    GIcon { x: 13; y: header.value < 0 ? 17 : 9; name: header.icon; size: 50; pigment: "honey" }
    GText { id: heading; x: 77; y: header.level ? 4 : 22; text: header.title; font: Theme.pageTitle; Accessible.ignored: true }
    GText { id: levelText; x: 78; y: 43; text: header.level; font: Theme.bold; color: Theme.info; Accessible.ignored: true }
    GText {
        anchors { left: levelText.right; leftMargin: 16; baseline: levelText.baseline }
        text: header.experience
        font: Theme.note
        Accessible.ignored: true
    }
    GBar {
        visible: header.value >= 0
        kind: "experience"
        x: 14
        y: 66
        width: parent.width - 28
        height: 10
        value: header.value
        seconds: header.progress && header.progress.seconds ? header.progress.seconds : Theme.fill / 1000
        Accessible.ignored: true
    }
}
