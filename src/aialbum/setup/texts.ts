import { languagePack } from '../../lib/languages';

export const consentTexts = languagePack({
  title: { zh: '人臉識別使用條款', cn: '人脸识别使用条款', english: 'Facial Recognition Usage' },
  lastUpdate: { zh: '最後更新：', cn: '最后更新：', english: 'Last Update: ' },
  notAccept: { zh: '拒絕', cn: '拒绝', english: 'Decline' },
  accept: { zh: '接受', cn: '接受', english: 'Accept' },
  accepted: { zh: '已接受，下一步', cn: '已接受，下一步', english: 'Accepted. Go Next' },
  willDeleteAll: {
    zh: '系統會永久移除你的所有參考相片，確定要繼續嗎？',
    cn: '系统会永久移除你的所有参考相片，确定要继续吗？',
    english: 'The system will remove all of your reference photos permanently. Do you confirm to proceed?',
  },
  notSaved: {
    zh: '未能儲存你的選擇，請稍後再試。',
    cn: '未能保存你的选择，请稍后再试。',
    english: 'Your choice could not be saved. Please try again later.',
  },
  removeError: {
    zh: '未能移除你的參考相片，請再試一次。',
    cn: '未能移除你的参考相片，请再试一次。',
    english: 'Your reference photos could not be removed. Please try again.',
  },
});

export const poseTexts = languagePack({
  front: { zh: '正面', cn: '正面', english: 'Front' },
  side: { zh: '側面', cn: '侧面', english: 'Side' },
});

const optimum = { zh: '適中', cn: '适中', english: 'Moderate' };
const unknown = { zh: '不適用', cn: '不适用', english: 'N/A' };

export const captureTexts = languagePack({
  title: { zh: '人臉識別相機', cn: '人脸识别相机', english: 'Facial Recognition Camera' },
  pleaseRotate: {
    zh: '請按指示依次拍攝正面、左側面及右側面。',
    cn: '请按提示依次拍摄正面、左侧面和右侧面。',
    english: 'Please follow the instructions to take photos of the front, left side & right side in sequence.',
  },
  parentReminder: {
    zh: '小朋友準備好後，請按「我們準備好了」，智能相機便會開始拍攝。謝謝。',
    cn: '小朋友准备好后，请按「我们准备好了」，智能相机便会开始拍摄。谢谢。',
    english:
      "When the child is ready, please press 'We are ready' to start taking pictures with the smart camera. Thank you.",
  },
  iAmReadyFront: {
    zh: '我們準備好了（前置鏡頭）',
    cn: '我们准备好了（前置摄像头）',
    english: 'We are ready(Use Front Cam)',
  },
  iAmReadyRear: {
    zh: '我們準備好了（後置鏡頭）',
    cn: '我们准备好了（后置摄像头）',
    english: 'We are ready(Use Rear Cam)',
  },
  nowTakeFront: { zh: '準備拍攝正面相片', cn: '准备拍摄正面相片', english: 'Preparing to take a front-facing photo' },
  nowTakeLeft: { zh: '準備拍攝左側面相片', cn: '准备拍摄左侧面相片', english: 'Preparing to take a left-side photo' },
  nowTakeRight: { zh: '準備拍攝右側面相片', cn: '准备拍摄右侧面相片', english: 'Preparing to take a right-side photo' },
  pleaseKeep: {
    zh: '很好！請保持這個姿勢3秒，即將拍攝${POS}相片。',
    cn: '很好！请保持这个姿势3秒，即将拍摄${POS}相片。',
    english: "Excellent! Please hold this pose for 3 seconds. We're about to take your ${POS} photo.",
  },
  frontFace: { zh: '「正面」', cn: '「正面」', english: '"Front Face"' },
  leftFace: { zh: '「左側面」', cn: '「左侧面」', english: '"Left-Side Face"' },
  rightFace: { zh: '「右側面」', cn: '「右侧面」', english: '"Right-Side Face"' },
  distance: {
    name: { zh: '距離', cn: '距离', english: 'Distance' },
    optimum,
    tooFar: { zh: '太遠', cn: '太远', english: 'Too Far' },
    tooClose: { zh: '太近', cn: '太近', english: 'Too Close' },
    unknown,
  },
  numOfPeople: {
    name: { zh: '人數', cn: '人数', english: 'Person' },
    onlyOne: { zh: '1人', cn: '1人', english: '1 Person' },
    notOne: unknown,
  },
  yaw: {
    name: { zh: '左右角度', cn: '左右角度', english: 'Yaw Angle' },
    optimum,
    plsCenter: { zh: '請正對鏡頭', cn: '请正对镜头', english: 'Pls. face the camera' },
    tooLateral: { zh: '請稍為轉向中間', cn: '请稍微转向中间', english: 'Pls. turn to the center slightly' },
    plsLateral: { zh: '請稍為轉向側面', cn: '请稍微转向侧面', english: 'Pls. turn to the side slightly' },
    otherSide: { zh: '請轉向另一邊', cn: '请转向另一边', english: 'Pls. turn to another side' },
    unknown,
  },
  pitch: {
    name: { zh: '上下角度', cn: '上下角度', english: 'Pitch Angle' },
    optimum,
    tooUp: { zh: '請稍為低頭', cn: '请稍微低头', english: 'Please tilt down slightly' },
    tooDown: { zh: '請稍為抬頭', cn: '请稍微抬头', english: 'Please tilt up slightly' },
    unknown,
  },
  roll: {
    name: { zh: '傾斜角度', cn: '倾斜角度', english: 'Roll Angle' },
    optimum,
    tooTilt: { zh: '請把頭擺正', cn: '请把头摆正', english: 'Please keep your head straight' },
    unknown,
  },
});

export const uploadTexts = languagePack({
  haveUploaded: { zh: '你已上載3張相片', cn: '你已上传3张相片', english: "You've uploaded 3 photos" },
  pleaseConfirm: {
    zh: '請確認使用自動拍攝的相片。',
    cn: '请确认使用自动拍摄的相片。',
    english: 'Please confirm to use the auto-captured photos.',
  },
  canRetake: {
    zh: '如效果不理想，可以重新拍攝。',
    cn: '如效果不理想，可以重新拍摄。',
    english: 'If the results are unsatisfactory, you may re-take.',
  },
  retake: { zh: '重新拍攝', cn: '重新拍摄', english: 'Retake' },
  reserve: { zh: '保留', cn: '保留', english: 'Reserve' },
  upload: { zh: '上載', cn: '上传', english: 'Upload' },
  uploadProgress: { zh: '上載進度', cn: '上传进度', english: 'Upload Progress' },
  uploadError1: {
    zh: '相片檔案大小超出上限。',
    cn: '相片档案大小超出上限。',
    english: 'The photo file size exceeds the limit.',
  },
  uploadError2: {
    zh: '上載時發生錯誤，請稍後再試。',
    cn: '上传时发生错误，请稍后再试。',
    english: 'Error occurred while uploading. Please retry later.',
  },
});

export const walkthroughTexts = languagePack({
  title: { zh: '人臉識別設定成功', cn: '人脸识别设定成功', english: 'Face Recognition Set Up Successfully' },
  step1: {
    zh: '人臉識別已設定成功。你現在可以在「相冊列表」中開啟標有「魔法棒」圖示的相冊。',
    cn: '人脸识别已设定成功。你现在可以在「相册列表」中开启标有「魔法棒」图标的相册。',
    english:
      "Face recognition has been set up successfully. You can now open the album marked with the 'Fairy Wand' icon in the 'Album List'.",
  },
  step2: {
    zh: '在「相冊列表」頁面，按右上角的「魔法棒」按鈕，即可開始人臉識別。',
    cn: '在「相册列表」页面，点击右上角的「魔法棒」按钮，即可开始人脸识别。',
    english:
      "In the 'Album List' page, click the 'Fairy Wand' button in the top right corner to start the face recognition process.",
  },
  step3: {
    zh: '人臉識別完成後，你子女的相片會顯示在「分析結果」頁面的上方。',
    cn: '人脸识别完成后，你子女的相片会显示在「分析结果」页面的上方。',
    english:
      "After face recognition is complete, your child's photo will appear in the upper section of the 'Face Recognition Results' page.",
  },
  step4: {
    zh: '如發現識別結果有誤，可以回答相片下方的問題，這有助提高日後人臉識別的準確度。',
    cn: '如发现识别结果有误，可以回答相片下方的问题，这有助于提高今后人脸识别的准确度。',
    english:
      'If you find any mistakes in the recognition results, you can click the question under the photo. This will help improve future face recognition accuracy.',
  },
});
