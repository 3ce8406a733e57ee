/*
 * Waits for stage 5's first step, then the popup can be pictured.
 */
#include "tests/stories/Screenshot.h"
#include "tests/stories/tutorial/TutorialStory.h"

SCREENSHOT(TutorialStory, FTUEPopup)
{
    BeginAt(5);
    Await({5, 0});
}
