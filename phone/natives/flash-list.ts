// The list measures itself and its rows through the native views: here a window holds eight rows.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const sized = (height: number) => () => ({ x: 0, y: 0, width: 400, height });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: sized(800),
    measureFirstChildLayout: sized(800),
    measureItemLayout: sized(100),
  };
});
