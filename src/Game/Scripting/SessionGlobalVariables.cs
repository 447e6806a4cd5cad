/*
 * Keeps script variables in one store for the whole run and mirrors some of them in typed
 * properties. The store comes into being at the first use of Singleton; until then the static
 * readers answer with defaults and the static setter does nothing. A write goes through
 * setVariable, which updates the matching property, if there is one, and then hands the value to
 * the base class.
 */
namespace Pellan.Game;

/// <summary>Script variables that last as long as the program runs. Eight of them can be read as settings, without a look-up.</summary>
public sealed class SessionGlobalVariables : GlobalVariables
{
    static SessionGlobalVariables prv_singleton;

    public int DisableBloodEffects { get; private set; }
    public int DisableAllHitEffects { get; private set; }
    /// <summary>
    /// A multiplier starts at 1, which changes nothing. Its getFast reader has to fall back to the
    /// same number, or the answer would shift once the store exists.
    /// </summary>
    public float FirstPersonCameraLookSensitivityMult { get; private set; } = 1;
    public float ThirdPersonCameraLookSensitivityMult { get; private set; } = 1;
    public float FirstPersonCameraLookSensitivityMult_AimOnly { get; private set; } = 1;
    public float ThirdPersonCameraLookSensitivityMult_AimOnly { get; private set; } = 1;
    public float ScaleFor2DProjectionHints { get; private set; } = 1;
    /// <summary>
    /// Starts at 0, unlike the multipliers, and its getFast reader falls back to 0 as well.
    /// </summary>
    public float ScaleFor2DProjectionHints_GlobalGUIScaleFactor { get; private set; }

    public static SessionGlobalVariables Singleton => prv_singleton ??= new();

    // None of these makes the store.
    public static int getFast_DisableBloodEffects => prv_singleton?.DisableBloodEffects ?? 0;
    public static int getFast_DisableAllHitEffects => prv_singleton?.DisableAllHitEffects ?? 0;
    public static float getFast_FirstPersonCameraLookSensitivityMult => prv_singleton?.FirstPersonCameraLookSensitivityMult ?? 1;
    public static float getFast_ThirdPersonCameraLookSensitivityMult => prv_singleton?.ThirdPersonCameraLookSensitivityMult ?? 1;
    public static float getFast_ScaleFor2DProjectionHints => prv_singleton?.ScaleFor2DProjectionHints ?? 1;

    public static float getFast_FirstPersonCameraLookSensitivityMult_AimOnly =>
        prv_singleton?.FirstPersonCameraLookSensitivityMult_AimOnly ?? 1;

    public static float getFast_ThirdPersonCameraLookSensitivityMult_AimOnly =>
        prv_singleton?.ThirdPersonCameraLookSensitivityMult_AimOnly ?? 1;

    public static float getFast_ScaleFor2DProjectionHints_GlobalGUIScaleFactor =>
        prv_singleton?.ScaleFor2DProjectionHints_GlobalGUIScaleFactor ?? 0;

    /// <summary>
    /// Without a store the ?. gives null and the caller gets otherwise back; with one, the same
    /// value is passed on to the look-up.
    /// </summary>
    public static bool getSessionGlobalBooleanSafe(string name, bool otherwise) =>
        prv_singleton?.getSessionGlobalBoolean(name, otherwise) ?? otherwise;

    public static int getSessionGlobalIntegerSafe(string name, int otherwise) =>
        prv_singleton?.getSessionGlobalInteger(name, otherwise) ?? otherwise;

    /// <summary>
    /// The write is dropped silently when no store exists yet. Code that must not lose it has to go
    /// through Singleton, which makes one.
    /// </summary>
    public static void setSessionGlobalSafe(string name, string text) => prv_singleton?.setVariable(name, text);

    public bool getSessionGlobalBoolean(string name, bool otherwise) => vars.getVariableBoolean(name, otherwise);
    public int getSessionGlobalInteger(string name, int otherwise) => vars.getVariableInteger(name, otherwise);

    public override void setVariable(string name, ScriptValue value)
    {
        float number = ScriptValue.getFloatSafe(value, 0);
        // Names match by exact letter case. Because the cases use nameof, renaming a property also
        // renames the variable that scripts have to set.
        switch (name)
        {
            case nameof(DisableBloodEffects): DisableBloodEffects = ScriptValue.getIntSafe(value, 0); break;
            case nameof(DisableAllHitEffects): DisableAllHitEffects = ScriptValue.getIntSafe(value, 0); break;
            case nameof(FirstPersonCameraLookSensitivityMult): FirstPersonCameraLookSensitivityMult = number; break;
            case nameof(ThirdPersonCameraLookSensitivityMult): ThirdPersonCameraLookSensitivityMult = number; break;
            case nameof(FirstPersonCameraLookSensitivityMult_AimOnly): FirstPersonCameraLookSensitivityMult_AimOnly = number; break;
            case nameof(ThirdPersonCameraLookSensitivityMult_AimOnly): ThirdPersonCameraLookSensitivityMult_AimOnly = number; break;
            case nameof(ScaleFor2DProjectionHints): ScaleFor2DProjectionHints = number; break;
            case nameof(ScaleFor2DProjectionHints_GlobalGUIScaleFactor): ScaleFor2DProjectionHints_GlobalGUIScaleFactor = number; break;
        }
        // Runs for mirrored names too, so that they reach the base class like any other variable.
        base.setVariable(name, value);
    }
}
