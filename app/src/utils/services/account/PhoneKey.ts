/** From before the prefix existed. A new setting needs no entry here. */
const olderNames = [
  "orvantaApiEndpoint",
  "selectedRegion",
  "ks_dnd_config",
  "ks_kiosk_config",
  "ks_kiosk_pin",
  "ks_kiosk_password_tries",
  "ks_app_lock",
  "ks_app_review",
  "ks_app_update",
  "ks_push_left",
  "kestrin_wall_camera_url",
  "ai_voice_engine",
  "ai_voice_lang",
  // From a sign-in that isn't complete yet.
  "ks_unfinished_signIn",
] as const;

/**
 * The name of a setting that belongs to this phone and survives a sign-out. Anything stored under another name belongs
 * to the signed-in account, and is deleted with it.
 */
export type PhoneKey = `phone_${string}` | (typeof olderNames)[number];

const older: ReadonlySet<string> = new Set(olderNames);

export const isPhoneKey = (key: string) => key.startsWith("phone_") || older.has(key);
