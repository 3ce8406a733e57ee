import QtQuick
import Game.ui

/// A chat message. `kind` is "" for other players' messages, "own", "system" or "private". Badges show the sender's
/// status. Tags in the text are never interpreted, because players write it.
Item {
    id: line

    property string time
    property string name
    property string text
    property string kind
    property bool ironman
    property bool premium
    property bool premiumPlus

    readonly property var badges: [
        ...(ironman ? [{ icon: "ironman", description: qsTr("ironman") }] : []),
        ...(premium ? [{ icon: "premium", description: qsTr("premium") }] : []),
        ...(premiumPlus ? [{ icon: "premium plus", description: qsTr("premium_plus") }] : [])
    ]

    implicitWidth: 372
    implicitHeight: Math.max(24, messageText.height + 6)

    Accessible.role: Accessible.StaticText
    Accessible.name: Theme.accessibleName([time, ...badges.map(badge => badge.description), name, text])

    GText { id: timeText; y: 4; text: line.time; font: Theme.note; color: Theme.muted; readAloud: false }
    Row {
        id: badgeRow
        x: timeText.width + (line.time ? 8 : 0)
        y: 4
        spacing: 4

        Repeater {
            model: line.badges
            GIcon {
                id: badge
                required property var modelData

                name: modelData.icon
                size: 16
                GHint { text: badge.modelData.description }
            }
        }
    }
    GText {
        id: nameText
        x: badgeRow.x + badgeRow.width + (badgeRow.width > 0 ? 4 : 0)
        y: 2
        text: line.name
        font: Theme.bold
        color: line.kind === "own" ? Theme.text : line.kind === "private" ? Theme.magic : Theme.secondaryText
        readAloud: false
    }
    GText {
        id: messageText
        x: nameText.x + (line.name ? nameText.width + 8 : 0)
        y: 2
        width: parent.width - x
        text: line.text
        wrapMode: Text.Wrap
        color: line.kind === "system" ? Theme.success : line.kind === "private" ? Theme.magic : Theme.text
        readAloud: false
    }
}
