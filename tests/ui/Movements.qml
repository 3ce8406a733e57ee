import QtQuick
import Game.ui

Item {
    id: page
    required property ScrollRect scroll

    GScroll {
        x: 600
        y: 100
        width: 200
        height: 100
        widget: page.scroll

        Item { implicitHeight: 1000 }
    }
    GButton { objectName: "raised"; x: 100; y: 100; text: "Raised"; ButtonMoveUp {} }
    GButton { objectName: "scaled"; x: 300; y: 100; text: "Scaled"; ButtonScale {} }
    Item {
        objectName: "endless"
        x: 500
        y: 300

        GIcon { objectName: "floating"; name: "cog"; FloatingUI {} }
        GIcon { x: 50; name: "cog"; Pulsate {} }
        Rectangle { x: 100; width: 20; height: 20; UIGradientAnimation {} }
        RadialLoadingAnimation { x: 150 }
        Rectangle { x: 250; width: 20; height: 20; DraggableWindow {} }
    }
}
