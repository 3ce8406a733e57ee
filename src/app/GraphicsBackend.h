#pragma once

/// Selects how Qt Quick draws the game's window.
namespace GraphicsBackend
{
/// Selects software rendering if no graphics card can be used. Qt would otherwise use emulated OpenGL, which
/// needs twenty times the processor time and twice the memory. Does nothing if the user has configured a
/// backend.
///
/// Must be called after QGuiApplication is created and before the first window.
void Choose();
} // namespace GraphicsBackend
