import QtQuick
import QtQuick.Particles
import Game.ui

/// A particle effect of small icons that rise and fade: "Heal", "MagicEnchant" or "Sleeping". Uses no resources before
/// `play` and after the last particle has faded.
Item {
    id: effect

    required property string kind
    property real duration: 1 ///< seconds in which new particles appear

    readonly property var style: ({
        Heal: { icon: "plus", color: Theme.success, rate: 14, size: 22, spread: 40, rise: 60, life: 900 },
        MagicEnchant: { icon: "sparkles", color: Theme.magic, rate: 26, size: 26, spread: 360, rise: 90, life: 700 },
        Sleeping: { icon: "night-sleep", color: Theme.info, rate: 2, size: 30, spread: 24, rise: 34, life: 1600 }
    })[kind]

    function play() {
        layer.active = false
        layer.active = true
        endTimer.restart()
    }
    function stop() {
        if (layer.item)
            (layer.item as ParticleSystem).stop()
        layer.active = false
    }

    Accessible.ignored: true

    Timer { id: endTimer; interval: effect.duration * 1000 + effect.style.life; onTriggered: effect.stop() }
    Loader {
        id: layer
        active: false
        // ItemParticle does not support bound components, which qmllint recommends here.
        // qmllint disable unqualified
        sourceComponent: ParticleSystem {
            id: system

            Emitter {
                system: system
                x: -20
                width: 40
                emitRate: effect.style.rate
                lifeSpan: effect.style.life
                lifeSpanVariation: effect.style.life / 4
                enabled: emissionTimer.running
                velocity: AngleDirection {
                    angle: -90
                    angleVariation: effect.style.spread / 2
                    magnitude: effect.style.rise
                    magnitudeVariation: effect.style.rise / 3
                }
            }
            ItemParticle {
                system: system
                fade: true
                delegate: GIcon { name: effect.style.icon; size: effect.style.size; color: effect.style.color }
            }
            Timer { id: emissionTimer; running: true; interval: effect.duration * 1000 }
        }
    }
}
