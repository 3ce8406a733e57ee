import QtQuick
import Game.ui

/// Every base control in its states, as in the design's sheet.
Rectangle {
    color: "#15282c"

    component Caption: GText { font: Theme.smallBold; color: Theme.muted }

    Caption { x: 454; y: 14; text: "Button" }
    Repeater {
        model: ["main", "plain", "danger"]
        Row {
            id: line
            required property string modelData
            required property int index
            x: 454
            y: 36 + 56 * index
            spacing: 8
            GButton { width: 75; height: 44; kind: line.modelData; text: "Normal" }
            GButton { width: 75; height: 44; kind: line.modelData; text: "Hovered"; showHovered: true }
            GButton { width: 75; height: 44; kind: line.modelData; text: "Pressed"; showPressed: true }
            GButton { width: 75; height: 44; kind: line.modelData; text: "Focused"; showFocus: true }
            GButton { width: 75; height: 44; kind: line.modelData; text: "Disabled"; enabled: false }
        }
    }

    Caption { x: 454; y: 290; text: "Text field" }
    GField { x: 454; y: 312; width: 199; icon: "search"; placeholderText: "Search items" }
    GField { x: 665; y: 312; width: 199; text: "Ysolde"; showFocus: true }
    GField { x: 454; y: 362; width: 199; text: "ysolde@"; error: "Enter a valid e-mail" }
    GField { x: 665; y: 362; width: 199; placeholderText: "Disabled"; enabled: false }

    Caption { x: 888; y: 14; text: "Popup" }
    GPopupFrame {
        x: 888; y: 36; width: 372; height: 208; sides: 20
        caption: "Leave the clan?"
        Item {
            implicitHeight: 116
            GText { width: parent.width; text: "Your items stay in the clan vault. You can join another clan tomorrow."; wrapMode: Text.Wrap }
            GButton { y: 64; width: 160; text: "Stay" }
            GButton { x: 172; y: 64; width: 160; kind: "danger"; text: "Leave" }
        }
    }
    Caption { x: 888; y: 262; text: "Toast" }
    GToast { x: 888; y: 284; width: 372; caption: "Combat"; text: "The tarn serpent dropped a rare item: Wisp lantern. Collect it before you leave." }

    Row {
        x: 20; y: 380
        Repeater {
            model: ["ItemIcons/copper_ore", "SkillTaskIcons/Fishing", "itemicons/iron_pickaxe", "draught_of_haste", "cross", "Combat/ash_dragon"]
            GIcon { required property string modelData; name: modelData; size: 50 }
        }
    }
}
