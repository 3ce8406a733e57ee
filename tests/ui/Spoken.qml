import QtQuick
import Game.ui

/// What a screen reader finds in a view.
Column {
    GText { text: "Text" }
    GText { text: "In a control"; spoken: false }
    GText { text: "Title"; Accessible.role: Accessible.Heading }
    GText { text: "12"; Accessible.name: "Strength, " + text }
    GField { label: "Password"; secret: true }
}
