import QtQuick
import Game.ui

/// The header of a page: the page's icon and title on a picture and, for a skill, its level.
Item {
    id: header

    property ContentPage page: null ///< its widgets provide the defaults of the properties below
    property string backdrop: page ? page.backdrop.icon : "coast"
    property string icon: page ? page.icon.icon : ""
    property string title: page ? page.title.text : ""
    property string level
    property string experience
    property Widget progress: null
    property real value: progress ? progress.value : -1 ///< negative values hide the bar

    readonly property real availableWidth: headerPlace.visible ? headerPlace.x : width

    implicitWidth: 648
    implicitHeight: 84

    Accessible.role: Accessible.Heading
    Accessible.name: Theme.accessibleName([title, level, experience])

    GBackdrop { anchors.fill: parent; name: header.backdrop; strip: true }
    GBox {
        anchors.fill: parent
        radius: Theme.radius
        borderColor: Theme.line
        borderWidth: 1
    }
    GIcon { x: 13; y: header.value < 0 ? 17 : 9; name: header.icon; size: 50; iconPalette: "honey" }
    GText { id: heading; x: 77; y: header.level ? 4 : 22; width: header.availableWidth - x; text: header.title; font: Theme.pageTitle; fontSizeMode: Text.HorizontalFit; minimumPixelSize: 17; readAloud: false }
    GText { id: levelText; x: 78; y: 43; text: header.level; font: Theme.bold; color: Theme.info; readAloud: false }
    GText {
        id: experienceText
        // Hides the experience if the game's header takes its space, as on a narrow phone.
        readonly property bool fits: x + implicitWidth < header.availableWidth
        anchors { left: levelText.right; leftMargin: 16; baseline: levelText.baseline }
        visible: fits
        text: header.experience
        font: Theme.note
        readAloud: false
    }
    // On a phone, the space for the game's header, unless the page's side panel contains the header.
    GHeaderPlace {
        id: headerPlace
        anchors { right: parent.right; rightMargin: 2 }
        visible: Theme.phone && header.page !== null && !header.page.showsSidePanel
    }
    GBar {
        visible: header.value >= 0
        kind: "experience"
        x: 14
        y: 66
        width: header.availableWidth - 28
        height: text ? 15 : 10
        text: experienceText.fits ? "" : header.experience
        value: header.value
        seconds: header.progress && header.progress.animationSeconds ? header.progress.animationSeconds : Theme.barDuration / 1000
        Accessible.ignored: true
    }
}
