import QtQuick
import Game.ui

GList {
    delegate: ScreenLayer { required property Screen row; screen: row }
}
