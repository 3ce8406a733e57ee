#pragma once

/// What draws the game's window.
namespace GraphicsBackend
{
/// Draws in software where no graphics card would: Qt would otherwise go through emulated OpenGL, which takes
/// twenty times the processor time and twice the memory. What the user has chosen stands.
///
/// Call it after the application is made, and before the first window.
void Choose();
} // namespace GraphicsBackend
