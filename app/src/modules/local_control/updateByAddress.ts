/*
 * Asks for a device's address in a prompt and opens the local update for it. `addressOf` checks
 * the text twice: as `onSave` within the prompt, and again afterwards to get the address itself.
 */
import { S } from "@/generated/S";
import { openLocalUpdate } from "@/modules/firmware/local/openLocalUpdate";
import { parseDeviceAddress } from "@/modules/firmware/local/parseDeviceAddress";
import { promptText } from "@/widgets/form/promptText";

const addressOf = (typed: string) => {
  const address = parseDeviceAddress(typed);
  if (!address) throw new Error("Not the address of a device");
  return address;
};

/** For a device whose address the phone hasn't learned. */
export const updateByAddress = async () => {
  const typed = await promptText({
    title: S.lupByAddress,
    label: S.lupAddress,
    confirmLabel: S.ptOpen,
    allowEmpty: true,
    fleeting: true,
    onSave: addressOf,
    failed: () => S.lupAddressBad,
    field: {
      placeholder: "192.168.1.50",
      inputMode: "url",
      autoCapitalize: "none",
      dir: "ltr",
      counter: false,
      maxLength: 300,
    },
  });
  if (!typed) return;
  const address = addressOf(typed);
  openLocalUpdate({ name: new URL(address).hostname, addresses: [address] });
};
