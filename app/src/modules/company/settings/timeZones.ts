/**
 * Finds time zones by name for a search box. The names sit in one block of text that is trimmed
 * and split on whitespace when the module loads, and each search filters that list by plain
 * substring. Matches keep the list's order, so nothing is ranked.
 */
const builtIn = `
  Asia/Kolkata Asia/Dubai Asia/Riyadh Asia/Qatar Asia/Muscat Asia/Kuwait Asia/Bahrain Asia/Karachi
  Asia/Dhaka Asia/Kathmandu Asia/Colombo Asia/Singapore Asia/Kuala_Lumpur Asia/Jakarta Asia/Bangkok
  Asia/Ho_Chi_Minh Asia/Manila Asia/Hong_Kong Asia/Shanghai Asia/Taipei Asia/Seoul Asia/Tokyo Asia/Tehran
  Asia/Tashkent Asia/Almaty Asia/Yangon Australia/Perth Australia/Adelaide Australia/Brisbane
  Australia/Sydney Australia/Melbourne Pacific/Auckland Pacific/Fiji Pacific/Honolulu Europe/London
  Europe/Dublin Europe/Lisbon Europe/Paris Europe/Berlin Europe/Madrid Europe/Rome Europe/Amsterdam
  Europe/Brussels Europe/Zurich Europe/Vienna Europe/Stockholm Europe/Oslo Europe/Copenhagen Europe/Warsaw
  Europe/Prague Europe/Athens Europe/Helsinki Europe/Istanbul Europe/Kyiv Europe/Moscow Africa/Cairo
  Africa/Johannesburg Africa/Lagos Africa/Nairobi Africa/Casablanca America/St_Johns America/Halifax
  America/New_York America/Toronto America/Chicago America/Mexico_City America/Denver America/Phoenix
  America/Los_Angeles America/Vancouver America/Anchorage America/Bogota America/Lima America/Caracas
  America/Santiago America/Argentina/Buenos_Aires America/Sao_Paulo UTC
`
  .trim()
  .split(/\s+/);

/** The zones that a search finds. The company's own comes first where the list lacks it. */
export const findZones = (search: string, current: string): string[] => {
  // Zone names have underscores where people type spaces: "New York" becomes "new_york", which the
  // lowercased "america/new_york" contains. An empty search is part of every name and finds them
  // all.
  const wanted = search.toLowerCase().replaceAll(" ", "_");
  // An empty `current` must not become a blank entry at the top.
  const zones = !current || builtIn.includes(current) ? builtIn : [current, ...builtIn];
  return zones.filter((zone) => zone.toLowerCase().includes(wanted));
};
