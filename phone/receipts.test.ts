import { DeviceEventEmitter } from 'react-native';
import {
  act,
  app,
  expectScreen,
  fireEvent,
  letTimePass,
  nativeViews,
  open,
  press,
  screen,
  see,
  setUpApp,
} from './support';

setUpApp();

test('hiding the keyboard applies the keywords, once for each focus', async () => {
  await open('NewNoticeReceipt');
  const [field] = await nativeViews('TextInput');
  const hideKeyboard = () => act(() => DeviceEventEmitter.emit('keyboardDidHide', {}));
  fireEvent(field, 'focus');
  fireEvent.changeText(field, 'text ');
  hideKeyboard();
  await letTimePass(600);
  expect(screen.getAllByTestId('receipt')).toHaveLength(1);
  expect(screen.getByTestId('highlight')).toHaveTextContent('Text');

  await press('Hide Details');
  fireEvent(field, 'blur');
  hideKeyboard();
  await letTimePass(600);
  expect(field.props['value']).toBe('text');
  await see('View Details');
});

test("a receipt's PDF is downloaded for the viewer", async () => {
  await open('NewNoticeReceipt');
  await press('Receipt PDF: R2026-0005');
  await expectScreen('PDFViewer');
  expect(app.state.navigator?.params).toMatchObject({ pdfUrl: expect.stringMatching(/^file:.*\/R2026-0005\.pdf$/) });
});
