import Constants from 'expo-constants';
console.log(JSON.stringify(Constants.expoConfig?.extra?.['settings']?.hotline));
