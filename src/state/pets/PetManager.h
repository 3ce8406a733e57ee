#pragma once

#include "base/Event.h"
#include "data/pets/PetExperiences.h"
#include "data/pets/PetTasks.h"
#include "messages/AccountMessages.h"
#include "messages/TaskMessages.h"
#include "state/SceneSingleton.h"

/// The experience of the player's pets, and the task of the pet that is working. One pet can work while the
/// player does something else. The server starts, completes and ends the pet's task. This class applies the
/// results, and measures the time only for the progress bar.
class PetManager : public SceneSingleton<PetManager>
{
public:
    static inline Event<const JobTask &> OnStartTask;
    static inline Event<> OnCancelTask;
    /// Raised when the client has applied the result of a pet's task. Passes the pet's skill.
    static inline Event<Skill> OnTaskCompletedAndPacketProcessed;
    /// Raised when the server has sent the experience of all pets.
    static inline Event<const ReceivePetsInfoMessage &> OnPetInfosInitialized;
    /// Raised when the player has gained experience and the equipped combat pet has received its share.
    /// Passes the pet's skill and the player's gain.
    static inline Event<Skill, float> OnPlayerGainedExperienceProcessed;
    /// Raised when the equipped combat pet has reached the next tier.
    static inline Event<> OnPetUpgraded;

    /// The task of the working pet. `nullptr` if no pet is working.
    const JobTask *ActiveTask = nullptr;

    PetManager();

    /// The task of the pet for this skill. `nullptr` if this pet is not working.
    const JobTask *GetActiveTask(Skill petSkill) const;
    /// How long the pet needs for its task, in milliseconds. 0 if no pet is working.
    float GetActiveTaskTimeMs() const;
    /// Seconds since the pet last started its task. 0 if no pet is working.
    float CurrentTaskTimer() const;
    /// The progress of the pet's task, from 0 to 1.
    float GetCycleProgress() const;

    double GetPetExperience(Skill petSkill) const { return experiences.Of(petSkill); }
    int GetPetLevel(Skill petSkill) const { return experiences.GetLevel(petSkill); }
    /// The level of the equipped pet. 1 if no pet is equipped.
    int GetLevelOfEquippedPet() const { return experiences.GetLevelOfEquippedPet(); }
    /// The probability in percent that a plundering task succeeds. Depends on the levels of the player's
    /// pets.
    float CalculatePlunderingTaskSuccessChance(const JobTask &task) const;

    // Functions that load the login data
    void ProcessOfflineProgressForPlayer(const std::optional<PetOfflineProgression> &progress);
    void SetupCurrentTaskFromLoginData(Skill petSkill, int petTaskId);

    /// Gives the equipped combat pet its share of the experience that the player has gained.
    void OnPlayerReceivedExperience(Skill skill, float experienceGained);

    // Functions that change the state only on the client. The server is not notified.
    void AddExperience(Skill petSkill, double experience) { experiences.Add(petSkill, experience); }
    void ForceStartTaskWithoutInformingServer(const JobTask &task);
    void CancelTask();
    void ResetTimer();
    void DeleteAll() { experiences = {}; }

private:
    void OnReceivePetInfos(const ReceivePetsInfoMessage &message);
    void OnTaskStarted(const StartPetTaskMessage &message);
    void OnTaskCancelled();
    void OnTaskCompleted(const PetCompletedTaskMessage &message);
    void OnPetUpgradeConfirmationReceived();

    PetExperiences experiences;
    double cycleStart = 0;
};
