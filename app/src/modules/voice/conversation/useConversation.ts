/*
 * Gives a screen its own Conversation, wired to the system's recogniser, the offline one, the
 * assistant and the voice. After mounting it reads the stored settings and then starts to listen.
 * Going to the background pauses the conversation, and unmounting closes it. The choosers apply a
 * new language, engine or device first and store it afterwards.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { useStore } from "zustand";
import { showErrorNotification } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { deviceByIdKey, useDevice } from "@/core/data/useDevicesById";
import { useSomeDevices } from "@/core/data/useSomeDevices";
import { S } from "@/generated/S";
import { onBackground } from "@/platform/foreground";
import { speak } from "@/platform/speech/speak";
import { systemRecogniser } from "@/platform/speech/systemRecogniser";
import { currentLocale } from "@/utils/locale/locale";
import { thing } from "@/utils/services/device/thing";
import { pickDevice } from "@/widgets/pick/pickDevice";
import { askAssistant } from "./askAssistant";
import { Conversation } from "./Conversation";
import { SpeechInput } from "./SpeechInput";
import { pickVoice } from "./LanguageSheet";
import { LocalStt } from "./LocalStt";
import { readVoiceSettings, voiceKeys } from "./voiceSettings";

export function useConversation() {
  const { backend, commands, storage } = useServices();
  const queries = useQueryClient();
  const [deviceId, setDeviceId] = useState<string>();
  const { devices = [], isAll } = useSomeDevices().data ?? {};
  // A sole device stands in for a choice, but only if the list has isAll set.
  const only = isAll && devices.length === 1 ? devices[0] : undefined;
  const device = useDevice(deviceId).data ?? only;

  // React keeps this first value, so later renders use the same conversation with its history.
  const [conversation] = useState(
    () =>
      new Conversation({
        speechInput: new SpeechInput(systemRecogniser, new LocalStt()),
        ask: (messages, about) => commands.follow(thing(), askAssistant(backend, messages, about)),
        speak,
      }),
  );
  const state = useStore(conversation.state);

  useEffect(() => conversation.setDevice(device), [conversation, device]);

  useEffect(() => {
    let isShown = true;
    const begin = async () => {
      const stored = await readVoiceSettings(storage, currentLocale());
      // The screen may be gone before the settings are read. Without this check the microphone
      // could open after the cleanup.
      if (!isShown) return;
      setDeviceId(stored.deviceId);
      conversation.setVoice(stored.voice);
      await conversation.start();
    };
    void begin();
    // What people say to another app, or while this one is locked, isn't meant for the assistant.
    const stopWatching = onBackground(() => conversation.pause());
    return () => {
      isShown = false;
      stopWatching();
      conversation.close();
    };
  }, [conversation, storage]);

  // A failed write is reported but not undone, so the choice still holds while the screen is open.
  const keep = (key: string, value: string) =>
    storage.setItem(key, value).catch(() => showErrorNotification(S.kpNotKept));

  const chooseVoice = async () => {
    const chosen = await pickVoice(state.voice);
    // The sheet changes one field at most, so the first difference is the one to store. Picking
    // the current value again has no effect and doesn't restart a turn.
    const changed = (["lang", "engine"] as const).find(
      (name) => chosen && chosen[name] !== state.voice[name],
    );
    if (!chosen || !changed) return;
    conversation.setVoice(chosen);
    await keep(voiceKeys[changed], chosen[changed]);
  };

  const chooseDevice = async () => {
    const chosen = await pickDevice({
      title: S.aivWhichDevice,
      emptyTitle: S.aivNoDevices,
      chosen: device?.id,
    });
    if (!chosen) return;
    // In the cache before the id is set, so that a query with this key finds the device at once.
    queries.setQueryData(deviceByIdKey(chosen.id), [chosen]);
    setDeviceId(chosen.id);
    // readVoiceSettings takes what stands before the first "|", so "d1|A|B" gives "d1".
    await keep(voiceKeys.device, `${chosen.id}|${chosen.name}`);
  };

  return { conversation, state, device, chooseVoice, chooseDevice };
}
