#pragma once

#include "base/Event.h"
#include "data/pets/PetExperiences.h"
#include "data/pets/PetTasks.h"
#include "messages/AccountMessages.h"
#include "messages/TaskMessages.h"
#include "state/SceneSingleton.h"

/// The experience of the player's pets, and the task that one of them does in addition to the player's own.
/// The server starts, completes and ends that task. This class applies the results; the timer is only for the
/// progress bar.
class PetManager : public SceneSingleton<PetManager>
{
public:
    static inline Event<const JobTask &> OnStartTask;
    static inline Event<> OnCancelTask;
    /// Passes the pet's skill. Also raised after a failed cycle.
    static inline Event<Skill> OnTaskCompletedAndPacketProcessed;
    /// Raised when the server has sent the experience of all pets.
    static inline Event<const ReceivePetsInfoMessage &> OnPetInfosInitialized;
    /// Raised when a combat pet has received its share of the player's experience. Passes the pet's skill and
    /// the player's gain.
    static inline Event<Skill, float> OnPlayerGainedExperienceProcessed;
    /// Raised when the equipped combat pet was upgraded to the next tier.
    static inline Event<> OnPetUpgraded;

    /// The task of the only working pet, or `nullptr`.
    const JobTask *ActiveTask = nullptr;

    PetManager();

    /// The task of this skill's pet, or `nullptr` if it is idle.
    const JobTask *GetActiveTask(Skill petSkill) const;
    /// Milliseconds per cycle, or 0 without a task.
    float GetActiveTaskTimeMs() const;
    /// Seconds since the current cycle began, or 0 without a task.
    float CurrentTaskTimer() const;
    /// Progress of the current cycle from 0 to 1, for the progress bar.
    float GetCycleProgress() const;

    double GetPetExperience(Skill petSkill) const { return experiences.Of(petSkill); }
    int GetPetLevel(Skill petSkill) const { return experiences.GetLevel(petSkill); }
    /// Returns 1 if no pet is equipped.
    int GetLevelOfEquippedPet() const { return experiences.GetLevelOfEquippedPet(); }
    /// In percent. Depends on the levels of the player's pets.
    float CalculatePlunderingTaskSuccessChance(const JobTask &task) const;

    // Login data: the pet's offline progress, and the task that it continues
    void ProcessOfflineProgressForPlayer(const std::optional<PetOfflineProgression> &progress);
    void SetupCurrentTaskFromLoginData(Skill petSkill, int petTaskId);

    /// Called for all experience that the player gains, to give the equipped combat pet its share.
    void OnPlayerReceivedExperience(Skill skill, float experienceGained);

    // These functions change only the client's state and do not notify the server.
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
