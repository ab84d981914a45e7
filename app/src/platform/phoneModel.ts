/** The phone's model and system; in a browser as far as they are known. */
export const phoneRecord = async () => {
  try {
    const { Device } = await import("@capacitor/device");
    return await Device.getInfo();
  } catch {
    return undefined;
  }
};

export const phoneModel = async (): Promise<string> => {
  const phone = await phoneRecord();
  return phone ? `${phone.model}, ${phone.operatingSystem} ${phone.osVersion}` : "";
};
