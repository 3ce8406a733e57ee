/*
 * Brings up the guide's popup by starting at stage 5.
 */
#include "tests/stories/Cause.h"
#include "tests/stories/tutorial/TutorialStory.h"

CAUSE(TutorialStory, FTUEPopup)
{
    BeginAt(5);
    Await({5, 0});
}
