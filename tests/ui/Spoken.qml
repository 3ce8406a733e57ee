import QtQuick
import Game.ui

/// Texts and a text field, to test what a screen reader reads.
Column {
    GText { text: "Text" }
    GText { text: "In a control"; readAloud: false }
    GText { text: "Title"; Accessible.role: Accessible.Heading }
    GText { text: "12"; Accessible.name: "Strength, " + text }
    GField { label: "Password"; secret: true }
}
