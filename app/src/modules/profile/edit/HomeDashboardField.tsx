/*
 * Lets people pick or clear their home dashboard. The form owns the chosen id, and this field adds
 * a title to it: from the dashboard just picked if the ids agree, otherwise loaded from the
 * server. Picking happens in a searchable sheet.
 */
import { useState } from "react";
import { KsPickField, openLayer, type LayerHandle } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import type { ListedDashboard } from "@/modules/dashboard/ListedDashboard";
import { useDashboardsPaginationRepository } from "@/modules/dashboard/useDashboardsPaginationRepository";
import { PickSheet } from "@/widgets/pick/PickSheet";

interface Props {
  value: string | null;
  onChange: (id: string | null) => void;
}

/** The choice stays valid even if the dashboard's title can't be loaded. */
export const HomeDashboardField = ({ value, onChange }: Props) => {
  const [picked, setPicked] = useState<ListedDashboard>();
  // The form can change the id without a pick here, for instance when it is cleared. Comparing the
  // ids keeps an old title from showing for another dashboard.
  const known = picked?.id === value ? picked.name : undefined;
  const title = useLoad({
    key: ["profile", "homeDashboard", value],
    load: async ({ client }) =>
      (await client.getDashboardService().getDashboardInfo(value ?? ""))?.title ?? null,
    enabled: value !== null && known === undefined,
  });
  const isMissing = title.error !== undefined || title.data === null;

  const pick = async () => {
    const dashboard = await openLayer<ListedDashboard>((layer) => (
      <DashboardSheet layer={layer} chosen={value ?? undefined} />
    ));
    // Closing the sheet or picking the same dashboard again leaves the form as it was.
    if (!dashboard || dashboard.id === value) return;
    setPicked(dashboard);
    onChange(dashboard.id);
  };
  // A known title comes first, then the loaded one, then the failure text, and "…" while none of
  // them is there yet.
  return (
    <KsPickField
      label={S.homeDashboard}
      value={value === null ? undefined : (known ?? title.data ?? (isMissing ? S.cmLoadFailed : "…"))}
      onOpen={() => void pick()}
      onClear={() => onChange(null)}
    />
  );
};

/**
 * Keeps the search text, which decides what the repository lists. The state goes with the sheet,
 * so each opening starts with an empty search.
 */
const DashboardSheet = (props: { layer: LayerHandle<ListedDashboard>; chosen: string | undefined }) => {
  const [search, setSearch] = useState("");
  const dashboards = useDashboardsPaginationRepository(search);
  return <PickSheet {...props} title={S.homeDashboard} choices={dashboards} onSearch={setSearch} />;
};
