#pragma once

#include "base/Event.h"
#include "data/pets/PetExperiences.h"
#include "data/pets/PetTasks.h"
#include "messages/AccountMessages.h"
#include "messages/TaskMessages.h"
#include "state/SceneSingleton.h"

/// What the player's pets know, and what one of them works on beside him. The server starts, completes and
/// ends that work. It is booked here in the same way, and the timer only moves the bar.
class PetManager : public SceneSingleton<PetManager>
{
public:
    static inline Event<const JobTask &> OnStartTask;
    static inline Event<> OnCancelTask;
    /// The pet's skill. Also after a cycle that failed.
    static inline Event<Skill> OnTaskCompletedAndPacketProcessed;
    /// The server has told anew what all pets know.
    static inline Event<const ReceivePetsInfoMessage &> OnPetInfosInitialized;
    /// A combat pet took its share: its skill, and what the player had gained.
    static inline Event<Skill, float> OnPlayerGainedExperienceProcessed;
    /// The worn combat pet has become its next tier.
    static inline Event<> OnPetUpgraded;

    /// Null while no pet works. Only one works at a time.
    const JobTask *ActiveTask = nullptr;

    PetManager();

    /// What the pet of that skill works on; null while it rests.
    const JobTask *GetActiveTask(Skill petSkill) const;
    /// Length of a cycle. It is 0 without a task, like the next two.
    float GetActiveTaskTimeMs() const;
    /// Seconds into the current cycle.
    float CurrentTaskTimer() const;
    /// The same from 0 to 1, for the bar.
    float GetCycleProgress() const;

    double GetPetExperience(Skill petSkill) const { return experiences.Of(petSkill); }
    int GetPetLevel(Skill petSkill) const { return experiences.GetLevel(petSkill); }
    /// 1 without a pet.
    int GetLevelOfEquippedPet() const { return experiences.GetLevelOfEquippedPet(); }
    /// In percent, by the levels of the pets.
    float CalculatePlunderingTaskSuccessChance(const JobTask &task) const;

    // From the login data: what the pet did while the player was away, and what it goes on with
    void ProcessOfflineProgressForPlayer(const std::optional<PetOfflineProgression> &progress);
    void SetupCurrentTaskFromLoginData(Skill petSkill, int petTaskId);

    /// Every gain of the player comes by here.
    void OnPlayerReceivedExperience(Skill skill, float experienceGained);

    // These change only what is known here. The server is not told.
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
