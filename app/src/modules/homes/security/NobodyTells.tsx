import OffIcon from "~icons/material-symbols/location-off-outline-rounded";
import { Ks, KsNote } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { SecurityApi } from "./SecurityApi";

/** @public Stands beside what waits for somebody to come home or leave: says if no home can tell. */
export const NobodyTells = ({ homeId }: { homeId: unknown }) => {
  const { data = [] } = useLoad({
    key: [...SecurityApi.key, "people"],
    load: ({ backend }) => SecurityApi.list(backend),
  });
  const places = data.filter(({ id }) => homeId === undefined || id === homeId);
  const located = places.filter(({ hasLocation }) => hasLocation);
  if (places.length === 0 || located.some(({ people }) => people.length > 0)) return null;
  const text = located.length > 0 ? S.secNobodyShares : S.secNoPlace;
  return <KsNote icon={OffIcon} color={Ks.palette.warning} text={text} />;
};
