import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { CompanyApi, companyKeys } from "../CompanyApi";

export const useCatalog = (enabled = true) => {
  const { backend } = useServices();
  return useLoad({ key: companyKeys.catalog, load: () => CompanyApi.catalog(backend), enabled });
};
