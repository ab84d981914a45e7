/** From before the prefixes existed. A new key needs no entry here. */
const older = {
  phone: [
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
  ],
  copy: [
    "kestrin_entitlement_cache",
    "kestrin_favourites_cache",
    "kestrin_lan_endpoints",
    "kestrin_nfc_queue",
    "kestrin_page_layouts",
    "ks_weather_cache",
    "notifications_counter",
  ],
} as const;

/**
 * The name of a setting that belongs to this phone and survives a sign-out. Anything stored under another name belongs
 * to the signed-in account, and is deleted with it.
 */
export type PhoneKey = `phone_${string}` | (typeof older.phone)[number];

/**
 * The name of cached server data, or of data waiting to be sent. It belongs to one site, and is deleted when the account
 * leaves that or its session expires.
 */
export type CopyKey = `copy_${string}` | (typeof older.copy)[number];

const isOf = (owner: keyof typeof older) => {
  const names: ReadonlySet<string> = new Set(older[owner]);
  return (key: string) => key.startsWith(`${owner}_`) || names.has(key);
};

export const isPhoneKey = isOf("phone");
export const isCopyKey = isOf("copy");
