/*
 * Offers the homes that others share with the user, or a button to enter an invite code if there
 * are none. Both the rows and a successful join lead to the same page.
 */
import HomeIcon from "~icons/material-symbols/home-outline-rounded";
import KeyIcon from "~icons/material-symbols/key-outline-rounded";
import { Ks, KsButton, KsGroup, KsRow } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { homeKeys, HomesApi } from "./HomesApi";
import { joinHome } from "./joinHome";

const open = () => navigateTo("/homes");

/** @public For users without devices of their own: opens the homes that others share, or joins one. */
export const SharedHomes = () => {
  const { backend } = useServices();
  const { data, error, reload } = useLoad({ key: homeKeys.shared, load: () => HomesApi.shared(backend) });
  const join = async () => {
    // False means that the user cancelled, so there is neither navigation nor a reload.
    if (!(await joinHome(backend))) return;
    // Opens the page before the reload, so the user doesn't wait for the list.
    open();
    await reload();
  };
  // Covers three cases: still loading without an error renders nothing, while an empty list or an
  // error without data gives the button. That keeps the button from flashing up before the first
  // answer.
  if (!data?.length)
    return (
      (data || error !== undefined) && (
        <KsButton look="text" icon={KeyIcon} onClick={join}>
          {S.hmEnterCode}
        </KsButton>
      )
    );
  return (
    <KsGroup title={S.hmShared}>
      {data.map(({ id, name, devices }) => (
        <KsRow
          key={id}
          icon={HomeIcon}
          tint={Ks.palette.teal}
          title={name}
          subtitle={S.hmDevices(devices.length)}
          onTap={open}
        />
      ))}
    </KsGroup>
  );
};
